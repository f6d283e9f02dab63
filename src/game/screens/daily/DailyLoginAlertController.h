#pragma once

#include "scene/Component.h"

namespace Quenvale::GameCore::Features::DailyLogin {
class DailyLoginFeature;
}

namespace Quenvale::Emberfield::UI::DailyLogin {

// Leads the player to the reward of the day when the game starts. Where no daily login runs, one begins.
class DailyLoginAlertController final : public Engine::Component {
 public:
  void ShowDaily();

 private:
  void CheckTrigger();
  bool IsNewDay() const;

  GameCore::Features::DailyLogin::DailyLoginFeature* dailyLoginFeature = nullptr;
  bool DailyLoginFirstClosed = false;  // the panel was opened in this run
};

}  // namespace Quenvale::Emberfield::UI::DailyLogin
