/*
 * Plays the part of a mediation SDK inside the game: starts and loads are timers, an ad is a card
 * in the surviving scene, and results go out as events. A unit passes from `loading` to `loaded`
 * and leaves it when shown. Both kinds of ads share this path and the card, and giveRewards tells
 * them apart.
 */
#include "monetisation/ads/outside/MediationSdk.h"

#include "application/Application.h"
#include "motion/Motion.h"
#include "scene/Scenes.h"
#include "scene/Template.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

constexpr float kStartTime = 0.1f;
constexpr float kLoadTime = 1;
constexpr std::int32_t kDisplayFailure = -1;

}  // namespace

void MediationSdk::Initialize() {
  Engine::AfterRealTime(*this, kStartTime, [this] {
    // Read when the time is up, not when the start was asked for. A silent start raises nothing,
    // and the caller has to ask again.
    if (Answers != MediationAnswers::SilentStart) Initialized.Raise();
  });
}

void MediationSdk::Ads::Load(const std::string& unit) {
  // A unit that is already loading isn't inserted again, so repeated requests share one timer and
  // one answer.
  if (!loading.insert(unit).second) return;
  Engine::AfterRealTime(sdk, kLoadTime, [this, unit] { EndLoad(unit); });
}

void MediationSdk::Ads::EndLoad(const std::string& unit) {
  // Erased whatever the answer, so that the unit can be asked for again even after a silent load,
  // which raises no event.
  loading.erase(unit);
  if (sdk.Answers == MediationAnswers::Well) {
    loaded.insert(unit);
    Loaded.Raise(unit);
  } else if (sdk.Answers == MediationAnswers::Failing) {
    LoadFailed.Raise(unit, sdk.FailCode);
    if (giveRewards) LoadFailedWithReason.Raise(unit, sdk.FailCode, "There is no ad");
  }
}

void MediationSdk::Ads::Show(const std::string& unit) {
  if (!IsReady(unit)) return DisplayFailed.Raise(unit, kDisplayFailure);
  // One load serves one show; the next show needs another load.
  loaded.erase(unit);
  sdk.card = Engine::Template("ads/RewardedAdCard")
                 .Create(Engine::The<Engine::Scenes>().Surviving().Root())
                 .Get<RewardedAdCard>();
  const auto hide = [this, unit] { Hidden.Raise(unit); };
  // The reward must come before Hidden, since ApplovinMAXProcessor then checks whether one was
  // granted. The other way round, a watched ad would count as skipped.
  const auto end = [this, unit, hide] {
    if (giveRewards) RewardGranted.Raise(unit);
    hide();
  };
  sdk.card->Show(giveRewards, {.onWatched = end,
                               .onSkip = hide,
                               .onClick = [this, unit] { Clicked.Raise(unit); },
                               .onFail = [this, unit] { DisplayFailed.Raise(unit, kDisplayFailure); }});
  Displayed.Raise(unit);
}

}  // namespace Quenvale::GameCore::Features::Ads
