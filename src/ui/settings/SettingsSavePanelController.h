#pragma once

#include "core/host/AppEvents.h"
#include "scene/Component.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::Settings {

// Tells the player whether his progress is kept in the cloud, and offers to connect again. The settings of
// this game don't show it: it has no cloud.
class SettingsSavePanelController final : public Engine::Component, public IAppResumeListener {
 public:
  void OpenPanels();

  std::int32_t Priority() const override { return AppEventPriority::Game; }
  void OnAppResumed() override { OpenPanels(); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void OnAndroidSettingsButtonClicked();

  Engine::Ref<Engine::SceneObject> androidSavedPanel;
  Engine::Ref<Engine::SceneObject> androidErrorPanel;
  Engine::Ref<Engine::Button> androidSettingsButton;
};

}  // namespace Quenvale::GameCore::Features::Settings
