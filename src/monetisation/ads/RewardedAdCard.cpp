#include "monetisation/ads/RewardedAdCard.h"

#include <cmath>
#include <string>

#include "application/Application.h"
#include "core/results/DelegateUtils.h"
#include "frame/Clock.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

using DelegateUtils::SafeInvoke;

const Engine::ComponentType<RewardedAdCard> type;

}  // namespace

void RewardedAdCard::OnCreated() {
  picture->Clicked.Add(*this, [this] { SafeInvoke(outcomes.onClick); });
  skipButton->Clicked.Add(*this, [this] { End(outcomes.onSkip); });
  failButton->Clicked.Add(*this, [this] {
    End([fail = outcomes.onFail] { SafeInvoke(fail, kUnknownError, "The ad was made to fail"); });
  });
}

void RewardedAdCard::Show(Outcomes newOutcomes) {
  outcomes = std::move(newOutcomes);
}

void RewardedAdCard::OnFrame() {
  passed += Engine::The<Engine::Clock>().RealFrameTime();
  countdown->SetText(std::to_string(static_cast<int>(std::ceil(std::max(seconds - passed, 0.0f)))));
  progress->SetShare(passed / seconds);
  if (passed >= seconds) End(outcomes.onWatched);
}

void RewardedAdCard::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, seconds, countdown, progress, picture, skipButton, failButton);
}

}  // namespace Quenvale::GameCore::Features::Ads
