#pragma once

#include "entities/World.h"
#include "game/model/IGameMediator.h"
#include "game/model/configuration/GameCollections.h"
#include "scene/Geometry.h"

namespace Quenvale::Emberfield::ECS {

enum class FlyingBonusType : std::int32_t { Free = 1, Ads = 2 };  // paid at once, or for an ad
ENGINE_NAMES(FlyingBonusType, Free, Ads)

// What can be in a chest of that type.
const Model::FlyingBonusRewardData& RewardsOf(const Model::IGameMediator& game, FlyingBonusType type);

// What the player gets for the `drawn` reward, with everything that increases it.
double ExpectedOf(Model::IGameMediator& game, Engine::World& world, const Model::Currency& drawn);

// Pays the `drawn` reward, and sometimes a shard for the amulet. `bonus`, the chest's entity, leaves the
// battle after `duration` seconds.
void PayFlyingBonus(Model::IGameMediator& game, Engine::World& world, Engine::Entity bonus,
                    Engine::Vector3 position, const Model::Currency& drawn, float duration);

}  // namespace Quenvale::Emberfield::ECS
