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
// It stays as long as the program runs.
class PlayerBadgesCodeAdapter final : public GameCore::ICodesAdapter {
 public:
  explicit PlayerBadgesCodeAdapter(PlayerBadgesStorage& storage);

  static constexpr std::string_view kBadgeListKey = "badge_list";  // of the rewards, too

  bool Knows(const GameCore::BonusCode& code) override { return !BadgesOf(code).empty(); }
  GameCore::BonusData ApplyCode(const GameCore::BonusCode& code) override;
  bool RequiresRestart(const GameCore::BonusCode&) override { return false; }

 private:
  std::vector<Engine::Json> BadgesOf(const GameCore::BonusCode& code) const;  // that there are

  PlayerBadgesStorage& storage;
};

// The player's badges: how far he has come with each, which he shows beside his name, and what his clan has
// yet to hear of them. The game keeps the first two in its record of him.
class PlayerBadgesStorage final : public IBadgesStorage {
 public:
  explicit PlayerBadgesStorage(ClanCore& core);

  // With delta, it comes on top of what he has.
  void UpdateBadgeProgress(const std::string& id, double progress, bool isDeltaProgress);
  void ResetBadge(const std::string& id);  // he doesn't have it any more
  // The next level, for crystals. Who declines or can't pay has been told what there is to tell.
  void BuyBadge(const std::string& id, GameCore::Block<> onSuccess, GameCore::FailBlock onFail);

  // None if the id is empty.
  void SetActiveBadge(const std::string& badgeId, std::int32_t level);
  GameCore::ActiveBadge ActiveBadge() const;

  const std::vector<GameCore::PlayerBadge>& BadgeList() const { return badgeList; }
  const GameCore::IBadge* FindBadgeById(const std::string& id) const override;
  void UpdateBadges() override { OnBadgesUpdate.Raise(); }
  const BadgeParams& Params() const { return badgeParams; }

  // Null if the game doesn't have their module.
  Clans::CoreBadges& CoreBadges() { return coreBadges; }
  StoreAdditionalBadges& StoreBadges() { return storeBadges; }
  WarehouseAdditionalBadges* WarehouseBadges() const { return warehouseBadges.get(); }
  EventsAdditionalBadges* EventsBadges() const { return eventsBadges.get(); }
  PerksAdditionalBadges* PerksBadges() const { return perksBadges.get(); }
  Clans::PVPArenaBadges& PVPArenaBadges() { return arenaBadges; }

  // If the parameters have held back the looks at his progress.
  void UnblockPeriodicCheck();

  std::string SaveKey() const override { return "plrbdgs"; }
  void OnGameConnected() override;
  void OnMainInfo(const PlayerMainInfo& info) override;
  Engine::Json ToJson() override;
  void FromJson(const Engine::Json& node) override;

 private:
  // A level that he has reached and the clan's server has not taken yet.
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
  std::optional<PlayerBadgesCodeAdapter> codeAdapter;  // once there is a game

  std::vector<GameCore::PlayerBadge> badgeList;
  State state;
  bool periodicCheckBlocked;
  bool gameConnected = false;
  Engine::Motion nextCheck;
  std::optional<std::string> checkedSubscription;  // its id, when last looked at
  Engine::Motion nextShowing;
  bool isShowingDue = false;  // the others don't know yet what has changed
};

// Those of the running program. Null in a game without badges.
PlayerBadgesStorage* FindPlayerBadges();

}  // namespace Quenvale::Clans
