#include "monetisation/ads/RewardedAdCard.h"

#include <cmath>
#include <string>

#include "application/Application.h"
#include "core/host/QVGC.h"
#include "core/results/DelegateUtils.h"
#include "frame/Clock.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/backpress/BackPressFeature.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

using DelegateUtils::SafeInvoke;

const Engine::ComponentType<RewardedAdCard> type;

BackPress::BackPressFeature* FindBackKey() {
  const IFeatureStorage* features = QVGC::Features();
  return features ? features->FindFeature<BackPress::BackPressFeature>() : nullptr;
}

}  // namespace

void RewardedAdCard::OnCreated() {
  picture->Clicked.Add(*this, [this] { SafeInvoke(outcomes.onClick); });
  skipButton->Clicked.Add(*this, [this] { End(outcomes.onSkip); });
  failButton->Clicked.Add(*this, [this] {
    End([fail = outcomes.onFail] { SafeInvoke(fail, kUnknownError, "The ad was made to fail"); });
  });
}

void RewardedAdCard::OnEnabled() {
  if (auto* backKey = FindBackKey()) backKey->AddListener(*this);
}

void RewardedAdCard::OnDisabled() {
  if (auto* backKey = FindBackKey()) backKey->RemoveListener(*this);
}

void RewardedAdCard::Show(Outcomes newOutcomes) {
  outcomes = std::move(newOutcomes);
}

bool RewardedAdCard::OnBackPress() {
  End(outcomes.onSkip);
  return true;
}

void RewardedAdCard::OnFrame() {
  passed += Engine::The<Engine::Clock>().RealFrameTime();
  countdown->SetText(std::to_string(static_cast<int>(std::ceil(std::max(seconds - passed, 0.0f)))));
  progress->SetShare(passed / seconds);
  if (passed >= seconds) End(outcomes.onWatched);
}

void RewardedAdCard::End(const Block<>& outcome) {
  if (ended) return;
  ended = true;
  Engine::Destroy(Object());  // first, so that the next ad can come
  SafeInvoke(outcome);
}

void RewardedAdCard::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, seconds, countdown, progress, picture, skipButton, failButton);
}

}  // namespace Quenvale::GameCore::Features::Ads
