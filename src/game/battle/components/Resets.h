#pragma once

namespace Quenvale::Emberfield::ECS {

// The player prestiges: the next frame clears the battle.
struct PrestigeReset {};

// The enemy went with the prestige and was not killed.
struct EnemyReseted {};

}  // namespace Quenvale::Emberfield::ECS
