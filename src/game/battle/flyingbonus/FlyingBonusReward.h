#pragma once

#include "entities/World.h"
#include "game/model/IGameMediator.h"
#include "game/model/configuration/GameCollections.h"

namespace Quenvale::Emberfield::ECS {

enum class FlyingBonusType : std::int32_t { Free = 1, Ads = 2 };  // paid at once, or for an ad
ENGINE_NAMES(FlyingBonusType, Free, Ads)

// What can be in a chest of that type.
const Model::FlyingBonusRewardData& RewardsOf(const Model::IGameMediator& game, FlyingBonusType type);

// What the player gets for what was drawn, with all that makes it more.
double ExpectedOf(Model::IGameMediator& game, Engine::World& world, const Model::Currency& drawn);

// The chest pays what was drawn, and sometimes a shard for the amulet. Its entity leaves the battle after so
// many seconds.
void PayFlyingBonus(Model::IGameMediator& game, Engine::World& world, Engine::Entity bonus,
                    Engine::Vector3 position, const Model::Currency& drawn, float duration);

}  // namespace Quenvale::Emberfield::ECS
