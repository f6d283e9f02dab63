#include "ui/alerts/CoreAlertsParams.h"

#include <algorithm>

#include "ui/alerts/AlertView.h"

namespace Quenvale::GameCore::Features::Alerts {
namespace {

const Engine::SettingsType<CoreAlertsParams> type;

}  // namespace

void YesNoAlertViewData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, alertType, headerColor, textColor, okButtonTextColor, cancelButtonTextColor,
                backgroundColor, buttonSpriteName, buttonColor);
}

void CoreAlertsParams::Describe(Engine::Fields& field) {
  for (const AnyAlertView* view : AnyAlertView::All()) field(view->SettingsField(), templates[view]);
  field("yesNoAlertViewData", viewsData);
}

Engine::Template CoreAlertsParams::TemplateFor(const AnyAlertView& view) const {
  const auto found = templates.find(&view);
  return found != templates.end() ? found->second : Engine::Template();
}

const YesNoAlertViewData* CoreAlertsParams::ViewDataByType(AlertType type) const {
  if (viewsData.empty()) return nullptr;
  const auto found = std::ranges::find(viewsData, type, &YesNoAlertViewData::alertType);
  return found != viewsData.end() ? &*found : &viewsData.front();
}

}  // namespace Quenvale::GameCore::Features::Alerts
