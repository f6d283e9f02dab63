#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "data/Settings.h"
#include "scene/Color.h"
#include "scene/Template.h"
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
  bool leadsToPro = false;       // which the button shows

  void Describe(Engine::Fields& field);
};

// The look of the alerts that everybody uses.
class CoreAlertsParams final : public Engine::SettingsObject {
 public:
  // The first one if there is none for this type; none at all if nothing is given.
  const YesNoAlertViewData* ViewDataByType(AlertType type) const;
  // In place of the view's own; empty if nothing is given.
  Engine::Template TemplateIn(const std::string& settingsField) const;

  void Describe(Engine::Fields& field) override;

 private:
  std::unordered_map<std::string, Engine::Template> templates;  // by their fields
  std::vector<YesNoAlertViewData> viewsData;
};

}  // namespace Quenvale::GameCore::Features::Alerts
