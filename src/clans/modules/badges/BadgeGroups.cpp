#include "clans/modules/badges/BadgeGroups.h"

#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "core/clock/TimeModule.h"
#include "libs/text/DateUtils.h"
#include "text/Format.h"

namespace Quenvale::Clans {

const UserBadgePackConfig& BaseAdditionalBadges::Pack() const {
  return *core.Configuration().playerBadgesConfig;
}

void CoreBadges::CheckProgress() {
  UpdateLifeTimeBadgeProgress();
  UpdateBecameModeratorBadgeProgress();
  CheckClanCreatedBadge();
}

void CoreBadges::UpdateLifeTimeBadgeProgress() {
  const std::int64_t now = GameCore::Features::Chronometer::TimeModule::ActualTime();
  const int days = GameCore::DateUtils::GetDaysCount(core.State().Game()->StartGameDate(), now);
  storage.UpdateBadgeProgress(LifeTimeKey, days, false);
}

void CoreBadges::UpdateTotalMessagesBadgeProgress() {
  storage.UpdateBadgeProgress(TotalMessagesKey, 1, true);
}

void CoreBadges::UpdateBecameModeratorBadgeProgress() {
  if (core.State().Registered() && core.State().IsModerator()) {
    storage.UpdateBadgeProgress(BecameModeratorKey, 1, false);
  }
}

void CoreBadges::UpdateClanCreatedBadgeProgress() {
  storage.UpdateBadgeProgress(ClanCreatedKey, 1, false);
}

// The player may have founded his clan on another device.
void CoreBadges::CheckClanCreatedBadge() {
  if (core.State().Registered() && core.State().IsAdministrator()) UpdateClanCreatedBadgeProgress();
}

void StoreAdditionalBadges::UpdateSubscriptionBadgeProgress(bool activeSub) {
  if (activeSub) {
    storage.UpdateBadgeProgress(SubscriptionBadgeKey, 1, false);
  } else {
    storage.ResetBadge(SubscriptionBadgeKey);
  }
}

std::shared_ptr<GameCore::CatalogSprite> StoreAdditionalBadges::GetSubscriptionIcon() const {
  return storage.BadgeDataContainer().GetMediumIcon(SubscriptionBadgeKey, 1, -1);
}

void WarehouseAdditionalBadges::UpdateRequestBadgeProgress(std::int64_t progress) {
  storage.UpdateBadgeProgress(WarehouseResourceRequestKey, static_cast<double>(progress), true);
}

void WarehouseAdditionalBadges::UpdateRequestAnswerBadgeProgress(std::int64_t progress) {
  storage.UpdateBadgeProgress(WarehouseResourceRequestAnswerKey, static_cast<double>(progress), true);
}

void EventsAdditionalBadges::UpdateEventTopProgress(std::int64_t progress) {
  storage.UpdateBadgeProgress(EventsTopKey, static_cast<double>(progress), false);
}

void EventsAdditionalBadges::IncrementEventTopProgress() {
  storage.UpdateBadgeProgress(EventsTopKey, 1, true);
}

void EventsAdditionalBadges::UpdateEventsEnterProgress(std::int64_t progress) {
  storage.UpdateBadgeProgress(EventsEnterKey, static_cast<double>(progress), false);
}

void EventsAdditionalBadges::IncrementEventsEnterProgress() {
  storage.UpdateBadgeProgress(EventsEnterKey, 1, true);
}

void PerksAdditionalBadges::ProcessFirstLaunch() {
  const std::int64_t spheres = core.State().Game()->Spheres();
  if (core.State().IsUserInClan() && spheres > 0) UpdatePerksXpGainProgress(spheres);
}

void PerksAdditionalBadges::UpdatePerksXpGainProgress(std::int64_t progress) {
  storage.UpdateBadgeProgress(PerksXpGainKey, static_cast<double>(progress), true);
}

void PVPArenaBadges::UpdatePVPArenaTopLeagueProgress() {
  storage.UpdateBadgeProgress(TopLeagueBadgeKey, 1, false);
}

void PVPArenaBadges::UpdatePVPArenaSeasonProgress(std::int64_t seasonId) {
  storage.UpdateBadgeProgress(Engine::Format(SeasonBadgeTemplate, seasonId), static_cast<double>(seasonId),
                              false);
}

bool PVPArenaBadges::TopLeagueBadgeUnlocked() const {
  const auto* badge = storage.FindBadgeById(TopLeagueBadgeKey);
  return badge && badge->Unlocked();
}

std::shared_ptr<GameCore::CatalogSprite> PVPArenaBadges::TopLeagueBadgeIcon() const {
  return storage.BadgeDataContainer().GetLargeIcon(TopLeagueBadgeKey, 1, -1);
}

}  // namespace Quenvale::Clans
