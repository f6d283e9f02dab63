#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "backend/codes/ICodesAdapter.h"
#include "clans/modules/badges/BadgeGroups.h"
#include "clans/modules/badges/BadgeParams.h"
#include "clans/modules/badges/IBadgesStorage.h"
#include "motion/Motion.h"

namespace Quenvale::Clans {

// Gives the player the badges of a bonus code:
//
//   "core": { "replace": { "badge_list": [{ "id": "first_spark", "progress": 1 }] } }
//
// It never unsubscribes, so it has to exist until the program ends.
class PlayerBadgesCodeAdapter final : public GameCore::ICodesAdapter {
 public:
  explicit PlayerBadgesCodeAdapter(PlayerBadgesStorage& storage);

  static constexpr std::string_view kBadgeListKey = "badge_list";  // also the key of ApplyCode's rewards

  bool Knows(const GameCore::BonusCode& code) override { return !BadgesOf(code).empty(); }
  GameCore::BonusData ApplyCode(const GameCore::BonusCode& code) override;
  bool RequiresRestart(const GameCore::BonusCode&) override { return false; }

 private:
  std::vector<Engine::Json> BadgesOf(const GameCore::BonusCode& code) const;  // only those that this game has

  PlayerBadgesStorage& storage;
};

// The player's badges: his progress, the badge beside his name, and new levels that his clan doesn't know
// yet. The game saves the first two in its own record of the player.
class PlayerBadgesStorage final : public IBadgesStorage {
 public:
  explicit PlayerBadgesStorage(ClanCore& core);

  void UpdateBadgeProgress(const std::string& id, double progress, bool isDeltaProgress);
  void ResetBadge(const std::string& id);  // takes the badge away from the player
  // Buys the next level for crystals, and tells the player if he can't pay.
  void BuyBadge(const std::string& id, GameCore::Block<> onSuccess, GameCore::FailBlock onFail);

  // An empty id removes the badge.
  void SetActiveBadge(const std::string& badgeId, std::int32_t level);
  GameCore::ActiveBadge ActiveBadge() const;

  const std::vector<GameCore::PlayerBadge>& BadgeList() const { return badgeList; }
  const GameCore::IBadge* FindBadgeById(const std::string& id) const override;
  void UpdateBadges() override { OnBadgesUpdate.Raise(); }
  const BadgeParams& Params() const { return badgeParams; }

  // A group is null if the game doesn't have its module.
  Clans::CoreBadges& CoreBadges() { return coreBadges; }
  StoreAdditionalBadges& StoreBadges() { return storeBadges; }
  WarehouseAdditionalBadges* WarehouseBadges() const { return warehouseBadges.get(); }
  EventsAdditionalBadges* EventsBadges() const { return eventsBadges.get(); }
  PerksAdditionalBadges* PerksBadges() const { return perksBadges.get(); }
  Clans::PVPArenaBadges& PVPArenaBadges() { return arenaBadges; }

  // Starts the checks that StartWithBlockedPeriodicCheck has held back.
  void UnblockPeriodicCheck();

  std::string SaveKey() const override { return "plrbdgs"; }
  void OnGameConnected() override;
  void OnMainInfo(const PlayerMainInfo& info) override;
  Engine::Json ToJson() override;
  void FromJson(const Engine::Json& node) override;

 private:
  // A level that the clan server has not accepted yet.
  struct NotAppliedPlayerBadge {
    std::string id;
    std::int32_t level = 0;

    bool operator==(const NotAppliedPlayerBadge&) const = default;
    void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, id, level); }
  };
  struct State {
    bool firstLaunchProcessed = false;
    std::vector<NotAppliedPlayerBadge> notApplied;  // the oldest first

    void Describe(Engine::Fields& field);
  };

  std::vector<BaseAdditionalBadges*> Groups();
  GameCore::PlayerBadge& GetBadge(const std::string& id);
  void KeepBadges();

  void CheckBadges();
  void CheckNotAppliedBadges();
  void WearLatestLevel();
  void ActivateSubscriptionCheck();
  void CheckSubscription();

  void AddBoughtLevel(const GameCore::IGameBadgeConfiguration& gameBadge, std::int32_t price);
  void CelebrateLevel(const std::string& id, std::int32_t level) const;
  bool HasNobodyToTell() const;
  void TellClan(const GameCore::IGameBadgeConfiguration& gameBadge, std::int32_t level);
  void SendToClan(const NotAppliedPlayerBadge& badge);
  void ShowToOthersSoon();
  void ShowToOthers();

  std::shared_ptr<GameCore::Features::Alerts::BadgeAlert> CreateAlert(Icon icon, std::string description,
                                                                      bool isNew) const override;

  const BadgeParams badgeParams;
  Clans::CoreBadges coreBadges;
  StoreAdditionalBadges storeBadges;
  Clans::PVPArenaBadges arenaBadges;
  std::unique_ptr<WarehouseAdditionalBadges> warehouseBadges;
  std::unique_ptr<EventsAdditionalBadges> eventsBadges;
  std::unique_ptr<PerksAdditionalBadges> perksBadges;
  std::optional<PlayerBadgesCodeAdapter> codeAdapter;  // empty until the game is connected

  std::vector<GameCore::PlayerBadge> badgeList;
  State state;
  bool periodicCheckBlocked;
  bool gameConnected = false;
  Engine::Motion nextCheck;
  std::optional<std::string> checkedSubscription;  // the subscription's id at the last check
  Engine::Motion nextShowing;
  bool isShowingDue = false;  // the latest change of the badges still has to be sent to the server
};

// Null if the players of this game have no badges.
PlayerBadgesStorage* FindPlayerBadges();

}  // namespace Quenvale::Clans
