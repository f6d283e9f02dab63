#pragma once

#include <memory>

#include "scene/Component.h"
#include "ui/settings/ActionButtonTextFitter.h"
#include "ui/settings/SettingsFragmentOptions.h"
#include "widgets/Button.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Settings {

// The button that whoever opens the settings can add to them. Its object is switched off in the template, and
// comes when there is something to show.
class SettingsActionButton final : public Engine::Component {
 public:
  // Again when the language has changed.
  void Show(std::shared_ptr<const SettingsFragmentOptions> newOptions);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<Engine::Button> actionButton;
  Engine::Ref<Engine::SceneObject> actionButtonTextContainer;
  Engine::Ref<Engine::Text> actionButtonText;
  Engine::Ref<ActionButtonTextFitter> textFitter;
  Engine::Ref<Engine::SceneObject> actionButtonImageContainer;
  Engine::Ref<Engine::Image> actionButtonImage;

  std::shared_ptr<const SettingsFragmentOptions> options;
};

}  // namespace Quenvale::GameCore::Features::Settings
