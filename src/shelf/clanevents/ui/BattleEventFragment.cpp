/*
 * Feeds a battle page that a subclass draws. At the start and, by default, after each
 * synchronization it loads the battle's clans and hands them on one by one; the page also ticks
 * each second and can open the pages of a clan or a player.
 */
#include "shelf/clanevents/ui/BattleEventFragment.h"

#include "clans/service/core/ClanCache.h"
#include "clans/ui/ClanPages.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "shelf/clanevents/EventsCore.h"
#include "shelf/clanevents/ui/BattleClans.h"
#include "text/Format.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Quenvale::Clans {

Clans::BattleEvent& BattleEventFragment::BattleEvent() const {
  return State().ClanModules().Find<EventsCore>()->BattleEvent();
}

void BattleEventFragment::OnStart() {
  BattleEvent().OnSynchronizeFinished.Add(*this, [this] { OnEventSynchronized(); });
  LoadingRatingData();
  Tick();
}

void BattleEventFragment::Tick() {
  OnTick();
  Engine::After(*this, 1, [this] { Tick(); });
}

void BattleEventFragment::LoadingRatingData() {
  OnStartLoadingRatingData();
  const auto battle = BattleEvent().Battle();
  if (!battle) return;
  SetupClansData(battle->ClansData);
  // Each load keeps its own number, so an answer is passed on only while no newer load has begun.
  const auto show = [this, load = ++loads](int position, const auto& clan, const BattleClanData& data) {
    if (load == loads) OnClanLoaded(position, clan, data);
  };
  // With true, the own clan can arrive twice at the same position, first as held and then as
  // loaded, so OnClanLoaded must replace an entry and not add one.
  LoadClansOfBattle(*battle, true, Engine::Bound(*this, show));
}

void BattleEventFragment::OpenClanFragment(const std::shared_ptr<Clan>& clan) {
  if (clan) ShowClanInfo(System(), clan);
}

void BattleEventFragment::OpenPlayerFragment(const std::shared_ptr<ClanUser>& user) {
  if (!user) return;
  constexpr Engine::Color kLoaderColor{0x38 / 255.0f, 0x56 / 255.0f, 0x80 / 255.0f, 1};
  ShowLoader({.background = kLoaderColor});
  // The player's page needs his clan, which is loaded first. Both outcomes have to hide the
  // loader, or it would stay over the page.
  const auto open = [this, user](const auto& clan) {
    ShowPlayerInfo(System(), user->Id, user, clan);
    HideLoader();
  };
  const auto fail = [this](std::int64_t code, const std::string& message) {
    GameCore::Logger::Log("BattleEventFragment",
                          Engine::Format("OpenPlayerFragment: {0}; {1}", code, message));
    HideLoader();
    GameCore::Features::Notifications::NotificationsFeatureExtensions::ShowWarning(
        "CLANS_NOTIF_ERROR_NETWORK_CONNECTION");
  };
  State().ClanCache()->LoadClanAsync(user->ClanId, false, Engine::Bound(*this, open),
                                     Engine::Bound(*this, fail));
}

}  // namespace Quenvale::Clans
