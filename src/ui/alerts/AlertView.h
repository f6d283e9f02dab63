#pragma once

#include <memory>
#include <source_location>
#include <typeindex>
#include <vector>

#include "scene/ComponentType.h"
#include "scene/Template.h"
#include "ui/alerts/AlertController.h"

namespace Quenvale::GameCore::Features::Alerts {

// Says which template shows an alert. Each view registers itself as a component in its .cpp, and names a
// field of the settings (CoreAlertsParams) that can choose another template:
//
//   const AlertView<ErrorAlertController> view("errorAlertTemplate", "core/ErrorAlert");
class AnyAlertView {
 public:
  // Another field of the settings. Its template shows the alerts for which `isFor` is true.
  struct OtherField {
    std::string name;
    bool (*isFor)(const Alert&) = nullptr;
  };

  static const std::vector<const AnyAlertView*>& All();
  // The view for the alert's type, or else for a type from which it derives. Null if only a factory has one.
  static const AnyAlertView* Find(const Alert& alert);

  std::type_index AlertType() const { return alertType; }
  const std::vector<std::string>& SettingsFields() const { return settingsFields; }
  const std::string& SettingsFieldFor(const Alert& alert) const;
  const Engine::Template& ViewTemplate() const { return viewTemplate; }
  virtual bool Shows(const Alert& alert) const = 0;

 protected:
  AnyAlertView(std::type_index alertType, std::string settingsField, std::string templateName,
               OtherField otherField, std::source_location place);
  ~AnyAlertView() = default;

 private:
  std::type_index alertType;
  std::vector<std::string> settingsFields;  // that of OtherField comes last
  bool (*isForOther)(const Alert&);
  Engine::Template viewTemplate;
  std::source_location place;
};

template <class Controller>
class AlertView final : public AnyAlertView {
 public:
  AlertView(std::string settingsField, std::string templateName, OtherField otherField = {},
            std::source_location place = std::source_location::current())
      : AnyAlertView(typeid(typename Controller::ShownAlert), std::move(settingsField),
                     std::move(templateName), std::move(otherField), place),
        component(0, place) {}

  bool Shows(const Alert& alert) const override {
    return dynamic_cast<const typename Controller::ShownAlert*>(&alert) != nullptr;
  }

 private:
  Engine::ComponentType<Controller> component;
};

}  // namespace Quenvale::GameCore::Features::Alerts
