#include "clans/ui/kit/HintController.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<HintController> hintControllerType;

}  // namespace

void HintController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, inverseHint, hintText, group, hintRoot, easeType, animationTime, delayTime);
}

void HintController::ShowHint(bool status, const std::string& enabledKey, const std::string& disabledKey) {
  const std::string& key = inverseHint != status ? enabledKey : disabledKey;
  hintText->SetText(GameCore::Features::Localization::TheTexts().Get(key));
  Engine::StopMotions(*this);
  hintRoot->SetActive(true);
  group->SetAlpha(0);
  Engine::Animate(*this).InRealTime().Fade(*group, 1, animationTime).With(easeType);
  Engine::Animate(*this)
      .InRealTime()
      .Delay(delayTime)
      .Fade(*group, 0, animationTime)
      .With(easeType)
      .WhenDone([this] { hintRoot->SetActive(false); });
}

}  // namespace Quenvale::Clans
