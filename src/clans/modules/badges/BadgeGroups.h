#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "clans/modules/badges/BadgeConfigs.h"

// What brings a player nearer to his badges. Whoever knows of something that counts tells the group, and that
// tells the storage:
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
  virtual void CheckProgress() {}       // now and then
  virtual void ProcessFirstLaunch() {}  // once for each save

 protected:
  const UserBadgePackConfig& Pack() const;

  ClanCore& core;
  PlayerBadgesStorage& storage;
};

// For whoever stays, writes and leads.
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
  void UpdateTotalMessagesBadgeProgress();  // one more
  void UpdateBecameModeratorBadgeProgress();
  void UpdateClanCreatedBadgeProgress();

 private:
  void CheckClanCreatedBadge();
};

// Those that are bought, and that of Pro.
class StoreAdditionalBadges final : public BaseAdditionalBadges {
 public:
  using BaseAdditionalBadges::BaseAdditionalBadges;
  static constexpr const char* SubscriptionBadgeKey = "player_subscription_badge";

  const CoreBadgesConfig& BadgesConfig() const override { return Pack().buyAbleBadgesConfig; }
  void UpdateSubscriptionBadgeProgress(bool activeSub);  // it goes with the subscription
  std::shared_ptr<GameCore::CatalogSprite> GetSubscriptionIcon() const;
};

// For clan mates who share.
class WarehouseAdditionalBadges final : public BaseAdditionalBadges {
 public:
  using BaseAdditionalBadges::BaseAdditionalBadges;
  static constexpr const char* WarehouseResourceRequestKey = "player_warehouse_resource_request";
  static constexpr const char* WarehouseResourceRequestAnswerKey = "player_warehouse_resource_request_answer";

  const CoreBadgesConfig& BadgesConfig() const override { return Pack().warehouseBadgesConfig; }
  void UpdateRequestBadgeProgress(std::int64_t progress);  // so many more
  void UpdateRequestAnswerBadgeProgress(std::int64_t progress);
};

class EventsAdditionalBadges final : public BaseAdditionalBadges {
 public:
  using BaseAdditionalBadges::BaseAdditionalBadges;
  static constexpr const char* EventsTopKey = "player_events_top_1";
  static constexpr const char* EventsEnterKey = "player_events_enter";

  const CoreBadgesConfig& BadgesConfig() const override { return Pack().eventsBadgesConfig; }
  void UpdateEventTopProgress(std::int64_t progress);  // as many in all
  void IncrementEventTopProgress();
  void UpdateEventsEnterProgress(std::int64_t progress);
  void IncrementEventsEnterProgress();
};

class PerksAdditionalBadges final : public BaseAdditionalBadges {
 public:
  using BaseAdditionalBadges::BaseAdditionalBadges;
  static constexpr const char* PerksXpGainKey = "player_perks_xp_gain";

  const CoreBadgesConfig& BadgesConfig() const override { return Pack().perksBadgesConfig; }
  // What a member has gathered before there was the badge counts too.
  void ProcessFirstLaunch() override;
  void UpdatePerksXpGainProgress(std::int64_t progress);
};

// For the leagues of an arena. The game itself has to define these badges.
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
