#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "clans/modules/badges/BadgeConfigs.h"

// Groups of badges. When something counts for a badge, call its group, which tells PlayerBadgesStorage:
//
//   if (auto* badges = modules.Find<PlayerBadgesStorage>()) badges->CoreBadges().UpdateTotalMessagesBadgeProgress();
namespace Quenvale::Clans {

class ClanCore;
class PlayerBadgesStorage;

class BaseAdditionalBadges {
 public:
  BaseAdditionalBadges(ClanCore& core, PlayerBadgesStorage& storage) : core(core), storage(storage) {}
  virtual ~BaseAdditionalBadges() = default;

  virtual const CoreBadgesConfig& BadgesConfig() const = 0;
  virtual void CheckProgress() {}       // regularly, see BadgeParams::UpdateInterval
  virtual void ProcessFirstLaunch() {}  // once for each save

 protected:
  const UserBadgePackConfig& Pack() const;

  ClanCore& core;
  PlayerBadgesStorage& storage;
};

class CoreBadges final : public BaseAdditionalBadges {
 public:
  using BaseAdditionalBadges::BaseAdditionalBadges;
  static constexpr const char* LifeTimeKey = "player_life_time";
  static constexpr const char* TotalMessagesKey = "player_total_messages";
  static constexpr const char* BecameModeratorKey = "player_became_moderator";
  static constexpr const char* ClanCreatedKey = "player_clan_created";

  const CoreBadgesConfig& BadgesConfig() const override { return Pack().playerBadgesConfig; }
  void CheckProgress() override;

  void UpdateLifeTimeBadgeProgress();
  void UpdateTotalMessagesBadgeProgress();  // counts one more message
  void UpdateBecameModeratorBadgeProgress();
  void UpdateClanCreatedBadgeProgress();

 private:
  void CheckClanCreatedBadge();
};

class StoreAdditionalBadges final : public BaseAdditionalBadges {
 public:
  using BaseAdditionalBadges::BaseAdditionalBadges;
  static constexpr const char* SubscriptionBadgeKey = "player_subscription_badge";

  const CoreBadgesConfig& BadgesConfig() const override { return Pack().buyAbleBadgesConfig; }
  // Without a subscription, the badge is lost.
  void UpdateSubscriptionBadgeProgress(bool activeSub);
  std::shared_ptr<GameCore::CatalogSprite> GetSubscriptionIcon() const;
};

// Badges for asking for resources, and for giving them.
class WarehouseAdditionalBadges final : public BaseAdditionalBadges {
 public:
  using BaseAdditionalBadges::BaseAdditionalBadges;
  static constexpr const char* WarehouseResourceRequestKey = "player_warehouse_resource_request";
  static constexpr const char* WarehouseResourceRequestAnswerKey = "player_warehouse_resource_request_answer";

  const CoreBadgesConfig& BadgesConfig() const override { return Pack().warehouseBadgesConfig; }
  // Both add `progress` to the old value.
  void UpdateRequestBadgeProgress(std::int64_t progress);
  void UpdateRequestAnswerBadgeProgress(std::int64_t progress);
};

class EventsAdditionalBadges final : public BaseAdditionalBadges {
 public:
  using BaseAdditionalBadges::BaseAdditionalBadges;
  static constexpr const char* EventsTopKey = "player_events_top_1";
  static constexpr const char* EventsEnterKey = "player_events_enter";

  const CoreBadgesConfig& BadgesConfig() const override { return Pack().eventsBadgesConfig; }
  // The Update functions set the value to `progress`.
  void UpdateEventTopProgress(std::int64_t progress);
  void IncrementEventTopProgress();
  void UpdateEventsEnterProgress(std::int64_t progress);
  void IncrementEventsEnterProgress();
};

class PerksAdditionalBadges final : public BaseAdditionalBadges {
 public:
  using BaseAdditionalBadges::BaseAdditionalBadges;
  static constexpr const char* PerksXpGainKey = "player_perks_xp_gain";

  const CoreBadgesConfig& BadgesConfig() const override { return Pack().perksBadgesConfig; }
  // Counts the spheres that a clan member gathered before the game had this badge.
  void ProcessFirstLaunch() override;
  void UpdatePerksXpGainProgress(std::int64_t progress);
};

// Badges for an arena. Each game defines them itself.
class PVPArenaBadges final {
 public:
  explicit PVPArenaBadges(PlayerBadgesStorage& storage) : storage(storage) {}
  static constexpr const char* TopLeagueBadgeKey = "arena_top_league";
  static constexpr std::string_view SeasonBadgeTemplate = "arena_season_{0}";

  void UpdatePVPArenaTopLeagueProgress();
  void UpdatePVPArenaSeasonProgress(std::int64_t seasonId);
  bool TopLeagueBadgeUnlocked() const;
  std::shared_ptr<GameCore::CatalogSprite> TopLeagueBadgeIcon() const;

 private:
  PlayerBadgesStorage& storage;
};

}  // namespace Quenvale::Clans
