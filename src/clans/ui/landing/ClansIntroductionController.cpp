#include "clans/ui/landing/ClansIntroductionController.h"

#include "clans/service/core/ClansFeature.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ClansIntroductionController> clansIntroductionControllerType;

}  // namespace

void ClansIntroductionController::Inject(
    const FragmentsSystem& newSystem,
    const GameCore::Features::Screens::Fragments::FragmentsController& newStack) {
  system = &newSystem;
  stack = &newStack;
}

void ClansIntroductionController::CheckIntroduction() {
  Engine::StopMotions(*this);
  if (IsDue()) Engine::AfterRealTime(*this, openTopDelay, [this] { OpenRecommendations(); });
}

bool ClansIntroductionController::IsDue() const {
  const IState& state = TheClans().State();
  return state.Registered() && state.UserStatus() == UserStatus::NoClan && !state.ClansIntroduced();
}

// If another page is open by now, the landing calls CheckIntroduction again when it closes.
void ClansIntroductionController::OpenRecommendations() {
  if (!IsDue() || stack->FragmentsCount() > 0) return;
  if (ShowClanTop(*system, TopTargetType::Clans, introductionTop)) TheClans().IntroduceClans();
}

}  // namespace Quenvale::Clans
