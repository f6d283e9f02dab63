#pragma once

#include <memory>

#include "scene/Component.h"
#include "ui/settings/ActionButtonTextFitter.h"
#include "ui/settings/SettingsFragmentOptions.h"
#include "widgets/Button.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Settings {

// The button that SettingsFragmentOptions add to the settings. Its object is inactive until there is
// something to show.
class SettingsActionButton final : public Engine::Component {
 public:
  // Has to be called again when the language has changed.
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
