#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "clans/modules/perks/PerksStorageState.h"
#include "clans/service/core/ClanCore.h"

namespace Quenvale::Clans {

class PerksAdditionalBadges;

// What a clan's members raise together. They gather spheres, so many of them make a point, and the leaders of
// the clan spend it on a level of a perk. What a perk brings is up to the game.
class PerksStorage final : public ClanModule {
 public:
  static constexpr const char* ResetErrorKey = "CLANS_PERKS_RESET_ERROR";

  explicit PerksStorage(ClanCore& core);

  Engine::Event<> OnOpenUpgrades;  // a leader wants to spend points: the game shows him its screen for that
  Engine::Event<> OnReset;
  Engine::Event<> OnValidate;
  Engine::Event<bool> OnLevelUpPerk;  // and whether it has worked
  Engine::Event<> OnTryLevelUpPerk;
  Engine::Event<std::int64_t, std::int64_t> OnPerksAndSpheresLoaded;  // points and spheres

  IPerksStorageState& State() const { return state; }
  double PerksResetPrice() const { return state.Config.perksResetCost; }
  PerksAdditionalBadges* PerksBadges() const;  // null without badges
  void SetPerkCache(PerkCache cache) { state.SetPerkCache(std::move(cache)); }
  // The server has told how far they are raised now.
  void UpdateActivePerks(std::vector<GamePerk> perks) { state.UpdateActivePerks(std::move(perks)); }

  // Scores are sent in any case. Whoever counts on what the clan knows hears when it may be out of date.
  Engine::Task<bool> ValidateScoreAsync();
  void ValidateScore(GameCore::Block<bool> onComplete);
  void InvalidateScore() { state.SetScoreValidated(false); }

  // Looks at the server if it is time to, or by force. Only one look at a time.
  void TryToValidateWithServer(bool force);
  void LoadPerksAndSpheres();

  void LevelUpPerk(std::int64_t perkId);
  bool CanSpendPerk(const PerkData& perkData, const GamePerk& gamePerk, const Clan* clan) const;
  bool CanSpendAnyPerk(const Clan* clan) const;
  bool IsUserInClan(const Clan* clan) const;

  std::int64_t GetResetPointsCount() const;  // that a reset gives back
  void ResetPerks();

  void SpheresGain(std::int64_t deltaSpheres);  // counts for his badge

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

// That of the running game; null if its clans have none.
PerksStorage* FindPerks();

}  // namespace Quenvale::Clans
