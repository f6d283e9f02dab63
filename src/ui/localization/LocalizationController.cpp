#include "ui/localization/LocalizationController.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Localization {
namespace {

const Engine::ComponentType<LocalizationController> localizationControllerType;

}  // namespace

void LocalizationController::OnCreated() {
  text = Object().Get<Engine::Text>();
  baseText = text->GetText();
  LocalizationFeature::OnLocalizeEvent().Add(*this, &LocalizationController::Refresh);
}

// In the boot scene texts can be there before the features are; their start comes after. What is no key was
// written by code, maybe before anybody saw it, and is left alone.
void LocalizationController::Refresh() {
  const std::string translated = TheTexts().Get(baseText, modificator);  // the log names a key without text
  if (TheTexts().HasTranslation(baseText)) text->SetText(translated);
}

}  // namespace Quenvale::GameCore::Features::Localization
