#include "ui/localization/LocalizationController.h"

#include "core/host/QVGC.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Localization {
namespace {

const Engine::ComponentType<LocalizationController> type;

}  // namespace

void LocalizationController::OnCreated() {
  text = Object().Get<Engine::Text>();
  baseText = text->GetText();
  LocalizationFeature::OnLocalizeEvent().Add(*this, &LocalizationController::Refresh);
}

void LocalizationController::Refresh() {
  if (baseText.empty()) return;  // code fills it
  // In the boot scene texts can be there before the features are; their start comes after.
  if (!QVGC::IsInternalInitiated()) return;
  if (const auto* localization = LocalizationFeatureExtensions::Localization(*QVGC::Features())) {
    text->SetText(localization->Get(baseText, modificator));
  }
}

}  // namespace Quenvale::GameCore::Features::Localization
