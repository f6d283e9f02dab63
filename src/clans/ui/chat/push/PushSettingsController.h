#pragma once

#include "clans/ui/chat/push/PushConfig.h"

namespace Quenvale::Clans {

// Lets the player choose which push messages he gets from his clan. ShowButton opens a pop-up that says that
// notifications are off. Hidden in games without push messages.
class PushSettingsController final : public Engine::Component, public ICustomDropdownCheck {
 public:
  void Inject(const PushConfig& pushConfig);

  bool CheckDropDownButton() const override { return !animationInProcess && !buttonActive; }

  void ShowButton();
  void CloseButton();
  void UpdateAuthorization(bool isAuthorized);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnStart() override { customDropdown.Start(); }

 private:
  void OnDisabledPushesButtonClicked();
  void FadeButton(bool in);

  Engine::Ref<UniversalCustomDropdownSettings> pushSettings;
  Engine::Ref<Engine::SceneObject> disabledPushesIcon;
  Engine::Ref<Engine::SceneObject> enabledPushesIcon;
  Engine::Ref<Engine::SceneObject> containerRoot;
  Engine::Ref<Engine::SceneObject> container;  // of the pop-up that ShowButton() opens
  Engine::Ref<Engine::Button> disabledPushesButton;
  Engine::Ref<Engine::Button> blockerButton;  // lies behind the open pop-up, over all else; closes it
  Engine::Ref<Engine::SceneObject> disabledPushesButtonContainer;
  Engine::Ref<Engine::CanvasGroup> disabledPushesButtonFade;
  float animationTime = 0.2f;
  Engine::Ease easeType = Engine::Ease::OutQuad;

  UniversalCustomDropdown<PushType> customDropdown;
  bool animationInProcess = false;
  bool buttonActive = false;
};

}  // namespace Quenvale::Clans
