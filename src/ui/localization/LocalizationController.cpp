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

// In the boot scene texts can be there before the features are; their start comes after. Code fills those without
// a key.
void LocalizationController::Refresh() {
  if (!baseText.empty()) text->SetText(TheTexts().Get(baseText, modificator));
}

}  // namespace Quenvale::GameCore::Features::Localization
