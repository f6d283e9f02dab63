#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "clans/modules/perks/PerksStorageState.h"
#include "clans/service/core/ClanCore.h"

namespace Quenvale::Clans {

class PerksAdditionalBadges;

// The perks of the player's clan. Its members gather spheres, which add up to points, and its leaders spend
// the points to raise perks. What a perk does is up to the game.
class PerksStorage final : public ClanModule {
 public:
  static constexpr const char* ResetErrorKey = "CLANS_PERKS_RESET_ERROR";

  explicit PerksStorage(ClanCore& core);

  Engine::Event<> OnOpenUpgrades;  // asks the game to open its screen for raising perks
  Engine::Event<> OnReset;
  Engine::Event<> OnValidate;
  Engine::Event<bool> OnLevelUpPerk;  // true if the perk was raised
  Engine::Event<> OnTryLevelUpPerk;
  Engine::Event<std::int64_t, std::int64_t> OnPerksAndSpheresLoaded;  // points and spheres

  IPerksStorageState& State() const { return state; }
  double PerksResetPrice() const { return state.Config.perksResetCost; }
  PerksAdditionalBadges* PerksBadges() const;  // null if the game has no badges
  void SetPerkCache(PerkCache cache) { state.SetPerkCache(std::move(cache)); }
  // Called by ClanCore when perks were raised or reset.
  void UpdateActivePerks(std::vector<GamePerk> perks) { state.UpdateActivePerks(std::move(perks)); }

  // These functions only set a flag, State().IsScoreValidated(). ClanCore sends the score in any case.
  Engine::Task<bool> ValidateScoreAsync();
  void ValidateScore(GameCore::Block<bool> onComplete);
  void InvalidateScore() { state.SetScoreValidated(false); }

  // Loads the clan's perks if the last time is long enough ago or `force` is set, unless a load is running.
  void TryToValidateWithServer(bool force);
  void LoadPerksAndSpheres();

  void LevelUpPerk(std::int64_t perkId);
  bool CanSpendPerk(const PerkData& perkData, const GamePerk& gamePerk, const Clan* clan) const;
  bool CanSpendAnyPerk(const Clan* clan) const;
  bool IsUserInClan(const Clan* clan) const;

  std::int64_t GetResetPointsCount() const;  // the points that a reset gives back
  void ResetPerks();

  void SpheresGain(std::int64_t deltaSpheres);  // counts for the badge in PerksBadges()

  std::string SaveKey() const override { return "prksstrg"; }
  void OnMainInfo(const PlayerMainInfo& info) override;
  Engine::Json ToJson() override { return Engine::ToJson(state); }
  void FromJson(const Engine::Json& node) override { Engine::ReadTolerantly(node, state); }

  Engine::Lifetime lifetime;

 private:
  void ValidateWithServer();
  Engine::Task<> LoadNumbers();
  void OnGetPerksAndSpheresLoaded(const GetPerksAndSpheresAnswer& answer);
  Engine::Task<> Reset();

  ClanCore& core;
  PerksStorageState state;
  bool activeValidation = false;
};

// Null if the clans of this game have no perks.
PerksStorage* FindPerks();

}  // namespace Quenvale::Clans
