#include "ui/alerts/AlertView.h"

#include "data/TypeRegister.h"

namespace Quenvale::GameCore::Features::Alerts {
namespace {

// Filled before main begins, and only read from then on.
std::vector<const AnyAlertView*>& Views() {
  static std::vector<const AnyAlertView*> views;
  return views;
}

}  // namespace

AnyAlertView::AnyAlertView(std::type_index alertType, std::string settingsField, std::string templateName,
                           OtherField otherField, std::source_location place)
    : alertType(alertType),
      settingsFields{std::move(settingsField)},
      isForOther(otherField.isFor),
      viewTemplate(std::move(templateName)),
      place(place) {
  for (const AnyAlertView* other : Views()) {
    if (other->alertType == alertType)
      Engine::StopForDoubleEntry(Engine::ReadableName(alertType), other->place, place);
  }
  if (isForOther) settingsFields.push_back(std::move(otherField.name));
  Views().push_back(this);
}

const std::vector<const AnyAlertView*>& AnyAlertView::All() {
  return Views();
}

const AnyAlertView* AnyAlertView::Find(const Alert& alert) {
  const AnyAlertView* found = nullptr;
  for (const AnyAlertView* view : Views()) {
    if (view->alertType == typeid(alert)) return view;
    if (!found && view->Shows(alert)) found = view;
  }
  return found;
}

const std::string& AnyAlertView::SettingsFieldFor(const Alert& alert) const {
  return isForOther && isForOther(alert) ? settingsFields.back() : settingsFields.front();
}

}  // namespace Quenvale::GameCore::Features::Alerts
