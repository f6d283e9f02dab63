#pragma once

#include "events/Event.h"
#include "game/model/IManager.h"

namespace Quenvale::Emberfield::Model {

class IGameMediator;

// How fast the battle goes. A booster can speed it up.
class TimeManager final : public IManager {
 public:
  explicit TimeManager(IGameMediator&) {}

  Engine::Event<float> TimeFactorChanged;

  Engine::Task<> Initialize() override { co_return; }

  float DeltaTime() const;  // of this frame, in seconds
  float FixedDeltaTime() const;
  float UnscaledDeltaTime() const;  // real seconds
  float TimeFactor() const { return timeFactor; }
  void SetTimeFactor(float newTimeFactor);

 private:
  float timeFactor = 1;
};

}  // namespace Quenvale::Emberfield::Model
