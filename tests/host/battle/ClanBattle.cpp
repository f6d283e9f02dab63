/*
 * Connects the host to the clan battle: it earns score, takes the two rewards and puts the
 * battle's state into words. Everything goes through TheBattle, so the EventsCore module has to be
 * active. TakeBattleRewards notes in RewardTaking that a request is under way, and the listener
 * set up at the start reads that note when the battle has synchronised.
 */
#include "host/battle/ClanBattle.h"

#include "clans/service/core/ClansFeature.h"
#include "clans/ui/landing/LandingClanPanel.h"
#include "core/clock/TimeModule.h"
#include "host/HostButton.h"
#include "host/HostGame.h"
#include "libs/text/DateUtils.h"
#include "scene/ComponentType.h"
#include "shelf/clanevents/EventsCore.h"
#include "shelf/clanevents/ui/EventCardsContainer.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/notifications/NotificationsFeature.h"
#include "ui/screens/ScreensFeature.h"

namespace Host {
namespace {

using namespace Quenvale::Clans;
using Quenvale::GameCore::Features::Localization::TheTexts;
using Quenvale::GameCore::Features::Notifications::NotificationsFeatureExtensions;

void WarnOfConnection() {
  NotificationsFeatureExtensions::ShowWarning("CLANS_NOTIF_ERROR_NETWORK_CONNECTION");
}

// Shows the card of the battle on the landing.
class LandingEvents final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, cards, error); }

 protected:
  void OnCreated() override {
    using Quenvale::GameCore::Features::Screens::ScreensFeature;
    auto& landing = Object().GetAbove<LandingClanPanel>();
    cards->Inject({*landing.Stack(), GetFeature<ScreensFeature>().CoreScreensSystem().Catalog()}, *error);
  }

 private:
  Engine::Ref<EventCardsContainer> cards;
  Engine::Ref<ErrorController> error;
};
const Engine::ComponentType<LandingEvents> landingEventsType;

// Warns the player if his press on "take" brought no reward.
class RewardTaking {
 public:
  Engine::Lifetime lifetime;
  bool isTaking = false;

  void Follow(BattleEvent& battle) {
    battle.OnSynchronizeFinished.Add(*this, [this, &battle] {
      // Synchronising also happens without a press, so the flag lets through one check for each
      // press. While the request is still under way the left side is true, exchange isn't reached,
      // and the flag stays set for the next time.
      if (battle.IsTopRewardTakeOnProcess() || !std::exchange(isTaking, false)) return;
      if (battle.CanTakeTopReward()) WarnOfConnection();
    });
  }
};
const HostSetup followRewards([] {
  // TheBattle uses what Find returns as it is, so the module is checked first.
  if (TheClans().State().ClanModules().IsModuleActive<EventsCore>())
    Engine::The<RewardTaking>().Follow(TheBattle());
});

const HostButton fight("Events", "Earn score", Fight);

}  // namespace

BattleEvent& TheBattle() {
  return TheClans().State().ClanModules().Find<EventsCore>()->BattleEvent();
}

void Fight() {
  constexpr double kScore = 50;  // more than most residents gain in a battle
  Engine::The<Wallet>().Add("score", kScore);
  // The score is in the wallet before it is reported. The battle is synchronised only once the
  // report has succeeded, as its standings would otherwise lack the new score.
  TheClans().UpdateScore([] { TheBattle().SynchronizeBattle(true); }, [](auto&&...) { WarnOfConnection(); });
}

bool HasBattleReward() {
  const auto battle = TheBattle().Battle();
  // Nothing can be taken before the final data are loaded. After that, one open reward of the two
  // is enough.
  return battle && battle->FinalBattleDataWasLoaded &&
         (!TheBattle().IsBattleRewardTaken(battle->id) || TheBattle().CanTakeTopReward());
}

// The player's own reward needs the server. If no answer comes, he can take it later.
void TakeBattleRewards() {
  BattleEvent& battle = TheBattle();
  battle.TakeBattleReward();
  battle.TakeTopReward();
  // Set after the call, and only if a request is really under way. A press with nothing to take
  // thus leads to no warning.
  Engine::The<RewardTaking>().isTaking = battle.IsTopRewardTakeOnProcess();
}

std::string BattleTimeText() {
  const std::int64_t now = Quenvale::GameCore::Features::Chronometer::TimeModule::ActualTime();
  const auto until = [now](const char* key, std::int64_t time) {
    return TheTexts().Get(key, Quenvale::GameCore::DateUtils::BuildHHMMSS(static_cast<float>(time - now)));
  };
  const auto battle = TheBattle().Battle();
  // The order matters: a running battle comes first, then one that has ended but whose results
  // aren't loaded, and only then the next battle.
  if (battle && battle->IsOnProcess(now)) return until("BATTLE_ENDS", battle->EndDate);
  if (battle && !battle->FinalBattleDataWasLoaded) return TheTexts().Get("BATTLE_COUNTING");
  if (TheBattle().NextBattleTime() < 0) return TheTexts().Get("BATTLE_NONE");
  // A start that already lies in the past would give a negative time below, so it counts as
  // waiting for news.
  if (TheBattle().NextBattleTime() < now || TheBattle().IsMissing()) return TheTexts().Get("BATTLE_WAIT");
  return until("BATTLE_STARTS", TheBattle().NextBattleTime());
}

std::string BattlePlaceText() {
  const auto battle = TheBattle().Battle();
  const auto& clan = TheClans().State().Clan();
  // No battle or no clan gives -1, and any place below 1 gives an empty text.
  const int place = battle && clan ? battle->PlaceOf(clan->Id) : -1;
  return place < 1 ? "" : TheTexts().Get("BATTLE_PLACE", place, battle->ClansData.size());
}

}  // namespace Host
