#pragma once

#include <string>
#include <vector>

#include "data/Settings.h"
#include "scene/Color.h"
#include "ui/alerts/YesNoAlert.h"

namespace Quenvale::GameCore::Features::Alerts {

// How a question of one type looks.
struct YesNoAlertViewData {
  AlertType alertType = AlertType::Positive;
  Engine::Color headerColor;
  Engine::Color textColor;
  Engine::Color okButtonTextColor;
  Engine::Color cancelButtonTextColor;
  Engine::Color backgroundColor;
  std::string buttonSpriteName;  // in the atlas "core"
  Engine::Color buttonColor;     // on that sprite

  void Describe(Engine::Fields& field);
};

// The look of the alerts that everybody uses.
class CoreAlertsParams final : public Engine::SettingsObject {
 public:
  // The first one when there is none for this type; none at all when nothing is given.
  const YesNoAlertViewData* ViewDataByType(AlertType type) const;

  void Describe(Engine::Fields& field) override { field("yesNoAlertViewData", viewsData); }

 private:
  std::vector<YesNoAlertViewData> viewsData;
};

}  // namespace Quenvale::GameCore::Features::Alerts
