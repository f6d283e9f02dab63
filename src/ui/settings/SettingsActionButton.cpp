/*
 * Fills one button with either an icon or a text from the options, and passes clicks to their
 * handler. Show can run repeatedly, each time replacing the options.
 */
#include "ui/settings/SettingsActionButton.h"

#include "core/results/DelegateUtils.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Settings {
namespace {

const Engine::ComponentType<SettingsActionButton> settingsActionButtonType;

}  // namespace

void SettingsActionButton::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, actionButton, actionButtonTextContainer, actionButtonText, textFitter,
                actionButtonImageContainer, actionButtonImage);
}

void SettingsActionButton::OnCreated() {
  // Reads `options` at the click, so the handler of the latest Show is called without subscribing
  // again.
  actionButton->Clicked.Add(*this, [this] { DelegateUtils::SafeInvoke(options->ActionInvocationHandler); });
}

void SettingsActionButton::Show(std::shared_ptr<const SettingsFragmentOptions> newOptions) {
  options = std::move(newOptions);
  // An icon wins over a text if both are given.
  actionButtonTextContainer->SetActive(!options->HasIcon());
  actionButtonImageContainer->SetActive(options->HasIcon());
  if (options->HasIcon()) {
    actionButtonImage->SetSprite(options->ActionButtonIcon);
  } else if (options->HasText()) {
    actionButtonText->SetText(Localization::TheTexts().Get(options->ActionButtonLocalisationKey,
                                                           Localization::Modificator::ToUpper));
    // Measures the text, so it must follow SetText.
    textFitter->FitText();
  }
  Object().SetActive(options->HasAny());
}

}  // namespace Quenvale::GameCore::Features::Settings
