#pragma once

#include <cstdint>

#include "data/Names.h"
#include "scene/Ref.h"

namespace Quenvale::Emberfield::ECS {

class IFlyingBonusController;

struct FlyingBonus {
  Engine::Ref<IFlyingBonusController> Provider;
};

struct FlyingBonusTimer {
  // FlyingBonusController has another FlyingBonusState.
  enum class FlyingBonusState : std::int32_t { Cooldown = 1, Active = 2 };

  float Time = 0;  // seconds left in the state
  FlyingBonusState State{};
};
ENGINE_NAMES(FlyingBonusTimer::FlyingBonusState, Cooldown, Active)

}  // namespace Quenvale::Emberfield::ECS
