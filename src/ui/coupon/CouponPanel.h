#pragma once

#include "canvas/CanvasGroup.h"
#include "canvas/VerticalLayout.h"
#include "ui/screens/panels/CorePanel.h"
#include "ui/widgets/ErrorInputView.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::Settings::Panels {

// Redeems a bonus code, or a link with one. What the player has copied stands in the field if it is a code.
// The gifts for it come from those who know the code, not from here.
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
  Engine::Ref<Engine::Graphic> textFade;  // on that button, one at a time
  Engine::Ref<Engine::Graphic> loaderFade;
  Engine::Ref<Engine::Graphic> successFade;
  Engine::Color textNormalColor;
  Engine::Color textLoadingColor;
  Engine::Color bufferNormalColor;
  Engine::Color bufferLoadingColor;
  float fadeTime = 0.2f;

  // The button to send with stands on the keyboard, and is there only with it.
  Engine::Ref<Engine::SceneObject> couponFieldRoot;
  float keyboardOffset = 0;
  Engine::Ref<Engine::SceneObject> activateButtonContainer;
  Engine::Ref<Engine::CanvasGroup> activateButtonCanvasGroup;
  float activateButtonFadeStep = 0.1f;
  // Where the game lies on its side, everything moves up instead.
  Engine::Ref<Engine::VerticalLayout> couponContainerGroup;

  bool loaderActive = false;  // the server has not answered yet
  float currentHeightRatio = 0;
};

}  // namespace Quenvale::GameCore::Features::Settings::Panels
