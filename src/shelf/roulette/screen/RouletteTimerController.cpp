#include "shelf/roulette/screen/RouletteTimerController.h"

#include "scene/ComponentType.h"
#include "shelf/roulette/RouletteFeature.h"
#include "ui/localization/TimeLeft.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

const Engine::ComponentType<RouletteTimerController> rouletteTimerControllerType;

}  // namespace

void RouletteTimerController::OnFrame() {
  const std::int64_t seconds = TheRoulette().SecondsToEnd();
  if (shownSeconds == seconds) return;
  const bool wasRunning = shownSeconds.value_or(0) >= 0;
  shownSeconds = seconds;
  timer->SetText(Localization::TimeLeft(seconds));
  timerIcon->SetActive(seconds >= 0);
  if (wasRunning && seconds < 0) SeasonFinished.Raise();
}

}  // namespace Quenvale::GameCore::Features::Roulette
