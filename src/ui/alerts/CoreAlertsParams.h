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
  bool leadsToPro = false;       // shows the mark of Pro on the button

  void Describe(Engine::Fields& field);
};

class CoreAlertsParams final : public Engine::SettingsObject {
 public:
  // The entry for this type, or else the first one. Null if the settings have none.
  const YesNoAlertViewData* ViewDataByType(AlertType type) const;
  // Replaces the view's own template; empty if the settings name none.
  Engine::Template TemplateIn(const std::string& settingsField) const;

  void Describe(Engine::Fields& field) override;

 private:
  std::unordered_map<std::string, Engine::Template> templates;  // by settings field
  std::vector<YesNoAlertViewData> viewsData;
};

}  // namespace Quenvale::GameCore::Features::Alerts
