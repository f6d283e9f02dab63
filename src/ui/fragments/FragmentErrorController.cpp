/*
 * Shows an error with a button to try again. The stored repeatBlock doubles as the state: Show
 * fills it, Hide empties it, and each does nothing if that has already happened.
 */
#include "ui/fragments/FragmentErrorController.h"

#include "core/host/QVGC.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/fragments/GroupFading.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {
namespace {

const Engine::ComponentType<FragmentErrorController> fragmentErrorControllerType;

std::string TextOf(const std::string& key) {
  // Without the feature the player sees the key itself.
  const auto* localization = QVGC::Features()->FindFeature<Localization::LocalizationFeature>();
  return localization ? localization->Get(key) : key;
}

}  // namespace

void FragmentErrorController::OnCreated() {
  repeatButton->Clicked.Add(*this, [this] { Repeat(); });
}

void FragmentErrorController::Show(Block<> repeat, const std::string& titleKey,
                                   const std::string& messageKey) {
  if (!repeat || repeatBlock) return;
  repeatBlock = std::move(repeat);
  titleText->SetText(TextOf(titleKey));
  messageText->SetText(TextOf(messageKey));
  Object().SetAsLastSibling();
  GroupFading::FadeIn(*canvasGroup);
}

void FragmentErrorController::Hide() {
  // Emptying the block at once makes a second Hide or press harmless during the fade.
  if (std::exchange(repeatBlock, nullptr)) GroupFading::FadeOut(*canvasGroup);
}

void FragmentErrorController::Repeat() {
  // Copied because Hide empties the member. Hide comes before the call, so that a new failure
  // inside it can show its error.
  const auto repeat = repeatBlock;
  if (!repeat) return;  // the error is fading out already
  Hide();
  repeat();
}

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
