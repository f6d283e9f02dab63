#pragma once

#include "canvas/CanvasGroup.h"
#include "canvas/VerticalLayout.h"
#include "ui/screens/panels/CorePanel.h"
#include "ui/widgets/ErrorInputView.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::Settings::Panels {

// Redeems a bonus code, or a link with one. A code that the player has copied is already in the field. Each
// ICodesAdapter gives its part of the goods.
class CouponPanel final : public Screens::Panels::CorePanel {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  enum class AnimationType { Idle, Loading, Success };

  void InsertCode(bool onStart);
  void OnApplyButtonPressed();
  void OnCouponSuccess();
  void OnCouponFail(const char* messageKey);
  void StartButtonAnimations(AnimationType type);

  void OnHeightRatioChanged(float heightRatio);
  void StandOnKeyboard();
  void MakeRoomForKeyboard(float seconds);

  Engine::Ref<Views::StateExtendedInputField> inputField;
  Engine::Ref<Views::ErrorInputView> errorInputView;
  Engine::Ref<Engine::Button> bufferButton;  // pastes
  Engine::Ref<Engine::Text> bufferButtonText;
  Engine::Ref<Engine::Graphic> bufferButtonTextUnderline;
  Engine::Ref<Engine::Button> applyButton;
  Engine::Ref<Engine::Graphic> textFade;  // applyButton shows one of these three at a time
  Engine::Ref<Engine::Graphic> loaderFade;
  Engine::Ref<Engine::Graphic> successFade;
  Engine::Color textNormalColor;
  Engine::Color textLoadingColor;
  Engine::Color bufferNormalColor;
  Engine::Color bufferLoadingColor;
  float fadeTime = 0.2f;

  // The button that sends the code sits on the phone's keyboard, and is hidden without it.
  Engine::Ref<Engine::SceneObject> couponFieldRoot;
  float keyboardOffset = 0;
  Engine::Ref<Engine::SceneObject> activateButtonContainer;
  Engine::Ref<Engine::CanvasGroup> activateButtonCanvasGroup;
  float activateButtonFadeStep = 0.1f;
  // In landscape orientation, everything moves up for the keyboard.
  Engine::Ref<Engine::VerticalLayout> couponContainerGroup;

  bool loaderActive = false;  // a code was sent and has not failed
  float currentHeightRatio = 0;
};

}  // namespace Quenvale::GameCore::Features::Settings::Panels
