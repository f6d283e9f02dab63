#include "ui/languages/LanguagesFragment.h"

#include <algorithm>

#include "core/host/QVGC.h"
#include "core/results/DelegateUtils.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/languages/LanguageNames.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Settings {
namespace {

const Engine::ComponentType<LanguagesFragment> languagesFragmentType;

}  // namespace

void LanguagesFragment::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, currentLanguageText, flagsRoot, flagTemplate, inputBlockerButton, selectButton);
}

void LanguagesFragment::OnCreated() {
  selectButton->Clicked.Add(*this, [this] { Confirm(); });
  inputBlockerButton->Clicked.Add(*this, [this] { Cancel(); });
  CreateFlags();
  Cancel();
  Refresh();
}

void LanguagesFragment::CreateFlags() {
  const auto& localization = Localization::TheTexts();
  const auto active = localization.GetActiveLanguageCodeList();
  for (const auto& language : localization.LanguagesContainer()->Flags()) {
    const std::string& code = language.languageCode;
    if (std::ranges::count(active, code) == 0) continue;
    auto& flag = flagTemplate.Create(*flagsRoot).Get<LanguageFlagController>();
    flag.SetData(code);
    flag.OnButtonClicked.Add(*this, [this, code] { OnFlagRequest(code); });
    flagsList[code] = flag;
  }
}

void LanguagesFragment::Refresh() {
  const std::string current = LanguageNames::CurrentCode();
  currentLanguageText->SetText(LanguageNames::Of(current));
  for (const auto& [code, flag] : flagsList) flag->SetSelected(code == current);
}

void LanguagesFragment::OnFlagRequest(const std::string& code) {
  Cancel();
  lastClickedFlag = code;
  auto& flag = *flagsList.at(code);
  flag.SetSelectionState();
  selectButton->SetTarget(flag.SelectGraphics());
  selectButton->Object().SetActive(true);
  CoverFlag();
}

void LanguagesFragment::Confirm() {
  const std::string chosen = lastClickedFlag;
  Cancel();
  if (chosen.empty()) return;
  QVGC::Features()->GetFeature<Localization::LocalizationFeature>().SetCurrentLanguageCode(chosen);
  Refresh();
}

void LanguagesFragment::Cancel() {
  if (!lastClickedFlag.empty()) flagsList.at(lastClickedFlag)->SetDefaultState();
  lastClickedFlag.clear();
  selectButton->Object().SetActive(false);
}

// The list may be moving.
void LanguagesFragment::OnLateFrame() {
  if (!lastClickedFlag.empty()) CoverFlag();
}

void LanguagesFragment::CoverFlag() {
  const auto& covered = flagsList.at(lastClickedFlag)->SelectRect();
  auto& button = selectButton->Object().Rect();
  button.SetPosition(covered.GetTransform().Position());
  button.SetSize(covered.Rect().Size());
}

// Whoever has opened the page waits for that, as the start of the game does.
void LanguagesFragment::Hide(Block<> onHide) {
  Cancel();
  CoreFragment::Hide(std::move(onHide));
  if (const auto options = OptionsAs<Screens::Options::LanguagesFragmentOptions>()) {
    DelegateUtils::SafeInvoke(options->OnCloseAction);
  }
}

}  // namespace Quenvale::GameCore::Features::Settings
