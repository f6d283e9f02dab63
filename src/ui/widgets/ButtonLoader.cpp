#include "ui/widgets/ButtonLoader.h"

#include <utility>

#include "core/results/DelegateUtils.h"
#include "scene/SceneObject.h"

namespace Quenvale::Views::Components {
namespace {

using Engine::Ease;
using GameCore::DelegateUtils::SafeInvoke;

constexpr float kLeaveTime = 0.6f;  // seconds until the content is gone, and then until the spinner is there
constexpr float kFadeTime = 0.3f;
constexpr float kQuarterTurn = 0.15f;

// The fade belongs to `shown`, so it goes on when the loader's steps are stopped, and ends when another fade
// begins.
template <class T>
void FadeTo(const Engine::Ref<T>& shown, float alpha, float seconds, Ease ease = Ease::OutQuad) {
  if (!shown) return;
  Engine::StopMotions(*shown);
  Engine::Animate(*shown).InRealTime().Fade(*shown, alpha, seconds).With(ease);
}

template <class T>
void SetAlpha(const Engine::Ref<T>& shown, float alpha) {
  if (!shown) return;
  Engine::StopMotions(*shown);
  shown->SetAlpha(alpha);
}

}  // namespace

void ButtonLoader::StartLoadingAnimation(GameCore::Block<> onStarted) {
  if (loadingStarted) return;
  loadingStarted = true;
  FadeTo(content, 0, kLeaveTime);
  Engine::Animate(*this)
      .InRealTime()
      .Pause(kLeaveTime)
      .Call([this] { Spin(); })
      .Pause(kQuarterTurn)
      .Call([this] { FadeTo(loadingIndicator, 1, kLeaveTime); })
      .Pause(kLeaveTime)
      .Call([onStarted] { SafeInvoke(onStarted); });
}

// The spinner turns until the next Reset(), even while it can't be seen.
void ButtonLoader::Spin() {
  if (spin.IsRunning()) return;
  const auto turnBy = [](float quarters) { return Engine::Vector3{0, 0, -90 * quarters}; };
  Engine::SceneObject& spinner = loadingIndicator->Object();
  spin = Engine::Animate(spinner)
             .InRealTime()
             .Turn(spinner, turnBy(1), kQuarterTurn)
             .With(Ease::InQuad)
             .Turn(spinner, turnBy(2), 2 * kQuarterTurn)
             .With(Ease::Linear)
             .Turn(spinner, turnBy(1), kQuarterTurn)
             .With(Ease::OutQuad)
             .Repeat(Engine::Motion::kEndless);
}

void ButtonLoader::Stop(float pauseTime, bool success, OnStoppedBehaviour behaviour,
                        GameCore::Block<> onStopped) {
  if (!loadingStarted || loadingStopping) return;
  loadingStopping = true;
  Engine::StopMotions(*this);  // the steps of the start that have not begun

  const auto& mark = success ? successIndicator : failIndicator;
  Engine::Motion steps = Engine::Animate(*this).InRealTime();
  steps.Pause(pauseTime).Call([this] { FadeTo(loadingIndicator, 0, kFadeTime); }).Pause(kFadeTime);
  if (mark) {
    steps.Call([mark] { FadeTo(mark, 1, kFadeTime, Ease::InQuad); }).Pause(2 * kFadeTime);
    steps.Call([this, behaviour] { ApplyBehaviour(behaviour); });
    if (behaviour != OnStoppedBehaviour::ShowIndicator) steps.Pause(kFadeTime);
  } else {
    steps.Pause(kFadeTime).Call([this] { FadeTo(content, 1, kFadeTime); }).Pause(kFadeTime / 2);
  }
  steps.WhenDone([this, onStopped] {
    loadingStarted = loadingStopping = false;
    SafeInvoke(onStopped);
  });
}

void ButtonLoader::ApplyBehaviour(OnStoppedBehaviour behaviour) {
  if (behaviour == OnStoppedBehaviour::ShowIndicator) return;
  for (const auto& indicator : Indicators()) {
    FadeTo(indicator, 0, kFadeTime);
  }
  if (behaviour == OnStoppedBehaviour::Hide) {
    isButtonHidden = true;
    return FadeTo(button->Target(), 0, kFadeTime);
  }
  FadeTo(content, 1, kFadeTime, Ease::InQuad);
  if (std::exchange(isButtonHidden, false)) FadeTo(button->Target(), 1, kFadeTime, Ease::InQuad);
}

std::array<Engine::Ref<Engine::Image>, 3> ButtonLoader::Indicators() const {
  return {loadingIndicator, successIndicator, failIndicator};
}

void ButtonLoader::Reset() {
  Engine::StopMotions(*this);
  spin.Stop();
  for (const auto& indicator : Indicators()) SetAlpha(indicator, 0);
  SetAlpha(content, 1);
  if (std::exchange(isButtonHidden, false)) SetAlpha(button->Target(), 1);
  loadingStarted = loadingStopping = false;
}

void ButtonLoader::OnStart() {
  if (!loadingStarted) Reset();
}

}  // namespace Quenvale::Views::Components
