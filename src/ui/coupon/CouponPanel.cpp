/*
 * Takes a bonus code from the clipboard or the input field, asks the server about it, and closes
 * the panel if it is accepted. Both ways in use FindCode to judge the text, and both report a
 * wrong one through OnCouponFail, which also handles the server's refusals. While loaderActive is
 * set, pasting and a second request are ignored and a new keyboard height moves nothing. The last
 * height is kept in currentHeightRatio, from which the portrait and the landscape layout are
 * worked out.
 */
#include "ui/coupon/CouponPanel.h"

#include <algorithm>

#include "application/Application.h"
#include "backend/VORN.h"
#include "canvas/Layout.h"
#include "device/Device.h"
#include "events/Bound.h"
#include "libs/network/ErrorCode.h"
#include "libs/platform/KeyboardUtility.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Unicode.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Settings::Panels {
namespace {

const Engine::ComponentType<CouponPanel> couponPanelType;

constexpr float kSpinTime = 1;
constexpr const char* kUnknownCode = "QVGC_COUPON_UNKNOWN";

// Copied codes often have a blank with them.
std::string ReadClipboard() {
  std::string text;
  // The text is declared outside the block, so it is still empty if the read ends before the
  // assignment.
  Engine::Guarded("clipboard", [&] { text = Engine::Trim(Engine::The<Engine::Device>().Clipboard()); });
  return text;
}

const char* ReasonFor(std::int64_t failure) {
  switch (static_cast<HomeServer::ErrorCode>(failure)) {
    case HomeServer::ErrorCode::UsedBonusCode:
      return "QVGC_COUPON_USED";
    case HomeServer::ErrorCode::UnknownBonusCode:
      return kUnknownCode;
    default:
      return "QVGC_COUPON_ERROR";
  }
}

// The code for the server; empty if the text is neither a code nor a link with one.
std::optional<std::string> FindCode(const std::string& text) {
  const auto* validator = VORN::GetBonusCodeValidator();
  // Without a validator no text counts as a code. The Link case can use the pointer unchecked,
  // since that value can only come from a validator that exists.
  switch (validator ? validator->ValidateCodeOrLink(text) : DataValidationType::None) {
    case DataValidationType::Link:
      return validator->ParseCodeFromLink(text);
    case DataValidationType::Code:
      return text;
    default:
      return std::nullopt;
  }
}

}  // namespace

void CouponPanel::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, inputField, errorInputView, bufferButton, bufferButtonText, bufferButtonTextUnderline,
                applyButton, textFade, loaderFade, successFade);
  ENGINE_FIELDS(field, textNormalColor, textLoadingColor, bufferNormalColor, bufferLoadingColor, fadeTime);
  ENGINE_FIELDS(field, couponFieldRoot, keyboardOffset, activateButtonContainer, activateButtonCanvasGroup,
                activateButtonFadeStep, couponContainerGroup);
}

void CouponPanel::OnCreated() {
  bufferButton->Clicked.Add(*this, [this] {
    if (!loaderActive) InsertCode(false);
  });
  applyButton->Clicked.Add(*this, [this] { OnApplyButtonPressed(); });
  inputField->ValueChanged.Add(*this, [this](const std::string&) {
    errorInputView->SetIsError(false);
    if (InLandscapeOrientation()) MakeRoomForKeyboard(0);
  });
  if (auto* heightRatioChanged = KeyboardUtility::OnKeyboardHeightRatioChanged()) {
    heightRatioChanged->Add(*this, &CouponPanel::OnHeightRatioChanged);
  }
  // Comes last because it activates the field: the handlers for typing and for the keyboard's
  // height are in place by then.
  InsertCode(true);
}

// Activates the field again: the press on the button has ended the editing.
void CouponPanel::InsertCode(bool onStart) {
  const std::string text = ReadClipboard();
  // Only whether there is a code counts here. A link goes into the field whole, and
  // OnApplyButtonPressed takes the code out of it.
  const bool isValid = FindCode(text).has_value();
  // An unusable clipboard is dropped silently at the start, but shown after a press, so that the
  // player sees what the error is about. The error comes after SetText, since a change of the text
  // clears it.
  inputField->SetText(isValid || !onStart ? text : "");
  inputField->Activate();
  if (!isValid && !onStart) OnCouponFail(kUnknownCode);
}

void CouponPanel::OnApplyButtonPressed() {
  if (loaderActive) return;
  const auto code = FindCode(std::string(Engine::Trim(inputField->GetText())));
  if (!code) return OnCouponFail(kUnknownCode);
  // Set before the request is made: if the answer came at once, OnCouponFail would clear the flag,
  // and setting it afterwards would lock the panel.
  loaderActive = true;
  inputField->SetInteractable(false);
  StartButtonAnimations(AnimationType::Loading);
  const auto fail = [this](std::int64_t failure, const std::string&) { OnCouponFail(ReasonFor(failure)); };
  VORN::RequestCode(*code, Engine::Bound(*this, [this] { OnCouponSuccess(); }), Engine::Bound(*this, fail));
}

// Close() also works while the panel still slides in; CloseRequest() doesn't.
void CouponPanel::OnCouponSuccess() {
  // loaderActive stays set, so nothing can be pasted or sent while the panel closes.
  StartButtonAnimations(AnimationType::Success);
  Close();
}

// Also called when nothing was sent. The field is then unlocked and the button idle already, and
// setting both again changes nothing.
void CouponPanel::OnCouponFail(const char* messageKey) {
  loaderActive = false;
  errorInputView->SetErrorMessage(Localization::TheTexts().Get(messageKey));
  errorInputView->SetIsError(true);
  inputField->SetInteractable(true);
  inputField->Activate();
  StartButtonAnimations(AnimationType::Idle);
  // The message may change the height of the content, so the padding is measured again, without a
  // motion. This also makes up for keyboard changes that were skipped while loading.
  if (InLandscapeOrientation()) MakeRoomForKeyboard(0);
}

void CouponPanel::StartButtonAnimations(AnimationType animation) {
  const auto fade = [&](Engine::Graphic& graphic, AnimationType shownFor) {
    // Also ends the endless turn of the loader, which runs on the same graphic as its fade.
    Engine::StopMotions(graphic);
    Engine::Animate(graphic).InRealTime().Fade(graphic, animation == shownFor ? 1 : 0, fadeTime);
  };
  fade(*textFade, AnimationType::Idle);
  fade(*loaderFade, AnimationType::Loading);
  fade(*successFade, AnimationType::Success);

  const bool isLoading = animation == AnimationType::Loading;
  if (isLoading) {
    // Must start after the fades, as fade() would stop it. A full turn ends where it began, and
    // the even speed lets the repeats join without a jerk.
    Engine::Animate(*loaderFade)
        .InRealTime()
        .Turn(loaderFade->Object(), {0, 0, -360}, kSpinTime)
        .With(Engine::Ease::Linear)
        .Repeat(Engine::Motion::kEndless);
  }
  inputField->View()->SetColor(isLoading ? textLoadingColor : textNormalColor);
  bufferButtonText->SetColor(isLoading ? bufferLoadingColor : bufferNormalColor);
  bufferButtonTextUnderline->SetColor(isLoading ? bufferLoadingColor : bufferNormalColor);
}

// While the server is asked, the button stays where it is: it shows that something is under way.
void CouponPanel::OnHeightRatioChanged(float heightRatio) {
  // Stored even while loading, so that the next layout works with the latest height.
  currentHeightRatio = heightRatio;
  if (loaderActive) return;
  if (InLandscapeOrientation()) {
    MakeRoomForKeyboard(Frame().TransitionStep());
  } else {
    StandOnKeyboard();
  }
}

void CouponPanel::StandOnKeyboard() {
  const auto move = [&](Engine::SceneObject& object, float height) {
    Engine::StopMotions(object);
    Engine::Animate(object)
        .InRealTime()
        .MoveAnchored(object, {object.Rect().AnchoredPosition().x, std::max(0.0f, height)},
                      Frame().TransitionStep())
        .With(Engine::Ease::InOutQuad);
  };
  // The ratio is taken of the root's own height. With a height of 2000, a ratio of 0.4 and a
  // keyboardOffset of 100, the button moves to 800 and the field to 800 - 40 = 760. At a ratio of
  // 0 both return to 0.
  const float keyboard = couponFieldRoot->Rect().Size().y * currentHeightRatio;
  move(*couponFieldRoot, keyboard - keyboardOffset * currentHeightRatio);
  move(*activateButtonContainer, keyboard);

  const bool isWriting = currentHeightRatio > 0;
  auto& group = *activateButtonCanvasGroup;
  group.SetCatchesInput(isWriting);
  Engine::StopMotions(group);
  // The button fades in once the move is over, but fades out without a delay when the keyboard
  // goes. Stopping the old motion first drops a fade that is still waiting.
  Engine::Animate(group)
      .InRealTime()
      .Delay(isWriting ? Frame().TransitionStep() : 0)
      .Fade(group, isWriting ? 1 : 0, activateButtonFadeStep);
}

void CouponPanel::MakeRoomForKeyboard(float seconds) {
  const auto& group = couponContainerGroup->Object();
  // The sizes below must already include a text or an error that has just changed.
  Engine::LayOutNow(group);
  // What the group lacks to fill its parent. With a parent of 1000, a group of 700 and a bottom
  // padding of 50, the target is 50 + 300 = 350. If the group is too tall, the offset is negative
  // and the padding shrinks.
  const float offset = group.Parent()->Rect().Size().y - group.Rect().Size().y;
  const auto bottom = static_cast<float>(couponContainerGroup->GetPadding().bottom);
  const auto setBottom = [this](float height) {
    // Starts from the current padding to keep the other three sides. The height is cut to a whole
    // number.
    auto padding = couponContainerGroup->GetPadding();
    padding.bottom = static_cast<int>(height);
    couponContainerGroup->SetPadding(padding);
  };
  Engine::StopMotions(*couponContainerGroup);
  Engine::Animate(*couponContainerGroup)
      .InRealTime()
      .Number(bottom, currentHeightRatio > 0 ? bottom + offset : 0, seconds, setBottom)
      .With(Engine::Ease::InOutQuad);
}

}  // namespace Quenvale::GameCore::Features::Settings::Panels
