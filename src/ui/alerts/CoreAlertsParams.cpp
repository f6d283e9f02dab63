#include "ui/alerts/CoreAlertsParams.h"

#include <algorithm>

#include "ui/alerts/AlertView.h"

namespace Quenvale::GameCore::Features::Alerts {
namespace {

const Engine::SettingsType<CoreAlertsParams> coreAlertsParamsType;

}  // namespace

void YesNoAlertViewData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, alertType, headerColor, textColor, okButtonTextColor, cancelButtonTextColor,
                backgroundColor, buttonSpriteName, buttonColor, leadsToPro);
}

void CoreAlertsParams::Describe(Engine::Fields& field) {
  for (const AnyAlertView* view : AnyAlertView::All()) {
    for (const std::string& name : view->SettingsFields()) field(name, templates[name]);
  }
  field("yesNoAlertViewData", viewsData);
}

Engine::Template CoreAlertsParams::TemplateIn(const std::string& settingsField) const {
  const auto found = templates.find(settingsField);
  return found != templates.end() ? found->second : Engine::Template();
}

const YesNoAlertViewData* CoreAlertsParams::ViewDataByType(AlertType type) const {
  if (viewsData.empty()) return nullptr;
  const auto found = std::ranges::find(viewsData, type, &YesNoAlertViewData::alertType);
  return found != viewsData.end() ? &*found : &viewsData.front();
}

}  // namespace Quenvale::GameCore::Features::Alerts
