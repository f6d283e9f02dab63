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

// OnStart calls this again, since texts of the boot scene can exist before the features do. A text that isn't
// a key was written by code, and stays.
void LocalizationController::Refresh() {
  const std::string translated = TheTexts().Get(baseText, modificator);  // also logs a key without a text
  if (TheTexts().HasTranslation(baseText)) text->SetText(translated);
}

}  // namespace Quenvale::GameCore::Features::Localization
