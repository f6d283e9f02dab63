#pragma once

namespace Quenvale::Emberfield::ECS {

// Created by a prestige, so that the systems in ResetChain.cpp clear the battle.
struct PrestigeReset {};

// A prestige has removed the enemy, so he doesn't count as killed.
struct EnemyReseted {};

}  // namespace Quenvale::Emberfield::ECS
