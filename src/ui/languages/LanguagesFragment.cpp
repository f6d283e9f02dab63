#include <algorithm>
#include <map>
#include <string>

#include "core/host/QVGC.h"
#include "core/results/DelegateUtils.h"
#include "events/Event.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/fragments/Fragment.h"
#include "ui/languages/LanguageNames.h"
#include "ui/localization/LocalizationFeature.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Settings {
namespace {

class LanguageFlagController final : public Engine::Component {
 public:
  Engine::Event<> OnButtonClicked;

  void SetData(const std::string& code);
  void SetSelected(bool selected);  // it is the current language

  // The player has tapped this language once: a button over it now confirms the choice.
  void SetSelectionState() { ShowChoice(true); }
  void SetDefaultState() { ShowChoice(false); }

  // The area of the confirming button, and the picture that shows when it is pressed.
  const Engine::SceneObject& SelectRect() const { return *selectRect; }
  const Engine::Ref<Engine::Graphic>& SelectGraphics() const { return selectGraphics; }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void ShowChoice(bool isPending);

  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::Text> languageText;
  Engine::Ref<Engine::SceneObject> selectMarkObject;
  Engine::Ref<Engine::SceneObject> defaultBgContainer;
  Engine::Ref<Engine::SceneObject> selectBgContainer;
  Engine::Ref<Engine::SceneObject> selectRect;
  Engine::Ref<Engine::Graphic> selectGraphics;
};

// The player taps a language once to select it, and again to confirm it. A tap elsewhere cancels the
// selection.
class LanguagesFragment final : public Screens::Fragments::CoreFragment {
 public:
  Screens::CoreFragmentKind Kind() const override { return Screens::CoreFragmentKind::Languages; }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void Hide(Block<> onHide) override;

 private:
  void OnLateFrame() override;
  void CreateFlags();
  void Refresh();
  void OnFlagRequest(const std::string& code);
  void Confirm();
  void Cancel();
  void CoverFlag();

  Engine::Ref<Engine::Text> currentLanguageText;
  Engine::Ref<Engine::SceneObject> flagsRoot;
  Engine::Template flagTemplate;
  Engine::Ref<Engine::Button> inputBlockerButton;  // takes the taps that nothing else takes
  Engine::Ref<Engine::Button> selectButton;        // lies over the selected language

  std::map<std::string, Engine::Ref<LanguageFlagController>> flagsList;  // by the language's code
  std::string lastClickedFlag;  // the selected language; empty if there is none
};

void LanguageFlagController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, languageText, selectMarkObject, defaultBgContainer, selectBgContainer,
                selectRect, selectGraphics);
}

void LanguageFlagController::OnCreated() {
  button->Clicked.Add(*this, [this] { OnButtonClicked.Raise(); });
  SetDefaultState();
}

void LanguageFlagController::SetData(const std::string& code) {
  languageText->SetText(LanguageNames::Of(code));
}

void LanguageFlagController::SetSelected(bool selected) {
  selectMarkObject->SetActive(selected);
}

void LanguageFlagController::ShowChoice(bool isPending) {
  defaultBgContainer->SetActive(!isPending);
  selectBgContainer->SetActive(isPending);
}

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

// Keeps the button over its language while the list moves.
void LanguagesFragment::OnLateFrame() {
  if (!lastClickedFlag.empty()) CoverFlag();
}

void LanguagesFragment::CoverFlag() {
  const auto& covered = flagsList.at(lastClickedFlag)->SelectRect();
  auto& button = selectButton->Object().Rect();
  button.SetPosition(covered.GetTransform().Position());
  button.SetSize(covered.Rect().Size());
}

// Calls OnCloseAction in any case, since the game's start waits for it.
void LanguagesFragment::Hide(Block<> onHide) {
  Cancel();
  CoreFragment::Hide(std::move(onHide));
  if (const auto options = OptionsAs<Screens::Options::LanguagesFragmentOptions>()) {
    DelegateUtils::SafeInvoke(options->OnCloseAction);
  }
}

const Engine::ComponentType<LanguageFlagController> languageFlagControllerType;
const Engine::ComponentType<LanguagesFragment> languagesFragmentType;

}  // namespace
}  // namespace Quenvale::GameCore::Features::Settings
