#include "retention/daily/StageDayController.h"

#include "retention/daily/DailyLoginFeature.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::DailyLogin {
namespace {

const Engine::ComponentType<StageDayController> stageDayControllerType;

}  // namespace

void StageDayController::SetData(const DailyLoginFeature& newFeature, std::int32_t newDay) {
  feature = &newFeature;
  day = newDay;
}

void StageDayController::UpdateView() {
  const std::int32_t today = feature->CurrentDay();
  const bool isTaken = feature->CheckRewardTaken(day);
  const bool hasCome = today >= day;
  const bool isMissed = feature->IsMissed(day);
  defaultView->SetActive(!hasCome);
  unlockedView->SetActive(hasCome);
  unlockedByAdView->SetActive(isMissed);
  takenMark->SetActive(isTaken);
  dayText->SetText(std::to_string(day));
  dayText->SetColor(hasCome ? unlockedTextColor : defaultTextColor);
  dayText->Object().SetActive(!isTaken && !isMissed);
  if (today == day && !std::exchange(animationShown, true)) GreetToday();
}

void StageDayController::GreetToday() {
  Engine::Animate(*this)
      .InRealTime()
      .Pause(0.5f)
      .Scale(Object(), 1.3f, 0.6f)
      .Call([this] { shineAnimation->StartAnimate(); })
      .Pause(0.4f)
      .Scale(Object(), 1, 0.6f);
}

void StageDayController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, defaultView, unlockedView, unlockedByAdView, takenMark, dayText, defaultTextColor,
                unlockedTextColor, shineAnimation);
}

}  // namespace Quenvale::GameCore::Features::DailyLogin
