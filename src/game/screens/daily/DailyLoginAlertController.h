#pragma once

#include <cstdint>

#include "scene/Component.h"

namespace Quenvale::GameCore::Features::DailyLogin {
class DailyLoginFeature;
}

namespace Quenvale::Emberfield::UI::DailyLogin {

// Leads the player to the reward of the day, as long as that waits. Where no daily login runs, one begins.
class DailyLoginAlertController final : public Engine::Component {
 public:
  void Init();  // once the features are ready

  std::int64_t Today() const;  // changes when a new reward can be there; always 0 without daily logins
  void ShowDaily();
  void TakeWhatIsLeft();  // for whoever has closed the gifts without taking his

 private:
  void CheckTrigger();
  bool IsNewDay() const;

  GameCore::Features::DailyLogin::DailyLoginFeature* dailyLoginFeature = nullptr;
};

}  // namespace Quenvale::Emberfield::UI::DailyLogin
