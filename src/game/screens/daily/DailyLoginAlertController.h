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
  static std::int64_t Today();  // the day of the game clock

  void ShowDaily();
  void TakeWhatIsLeft();  // for whoever has closed the gifts without taking his

 private:
  void CheckTrigger();
  bool IsNewDay() const;

  GameCore::Features::DailyLogin::DailyLoginFeature* dailyLoginFeature = nullptr;
  std::int64_t firstDay = Today();  // of this run
};

}  // namespace Quenvale::Emberfield::UI::DailyLogin
