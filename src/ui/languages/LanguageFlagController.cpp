#include "ui/languages/LanguageFlagController.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/languages/LanguageNames.h"

namespace Quenvale::GameCore::Features::Settings {
namespace {

const Engine::ComponentType<LanguageFlagController> languageFlagControllerType;

}  // namespace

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

}  // namespace Quenvale::GameCore::Features::Settings
