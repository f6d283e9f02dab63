#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "clans/modules/perks/GamePerk.h"
#include "clans/modules/perks/PerkCache.h"
#include "events/Event.h"
#include "persistence/save/OwedPayment.h"

namespace Quenvale::Clans {

struct PerksStorageConfig {
  std::int64_t validateInterval = 0;   // seconds between two requests to the server
  double perksResetCost = 0;           // in hard currency
  std::int64_t defaultMaxSpheres = 0;  // needed for one point

  void Describe(Engine::Fields& field);
};

struct GetPerksAndSpheresAnswer {
  std::int32_t availablePerksCount = 0;  // points to spend
  std::int32_t maxPerkLevel = 0;
  std::int64_t spheresCount = 0;     // gathered for the next point
  std::int64_t maxSpheresCount = 0;  // needed for one point
  std::string resetId;               // of the player's own last reset

  void Describe(Engine::Fields& field);
};

// The perks of the player's clan, as the server last described them.
class PerksStorageState {
 public:
  explicit PerksStorageState(const PerksStorageConfig& config) : Config(config) {}

  const PerksStorageConfig Config;
  mutable Engine::Event<> ActivePerksUpdated;
  mutable Engine::Event<bool> ScoreValidated;

  bool IsNeedValidate() const;
  std::int64_t ValidationDelay() const { return Config.validateInterval; }
  const Clans::PerkCache& PerkCache() const { return perkCache; }  // empty until the game sets it
  std::int64_t Perks() const { return perks; }                     // points to spend
  std::int64_t MaxPerkLevel() const { return maxPerkLevel; }
  std::int64_t Spheres() const { return spheres; }
  std::int64_t MaxSpheres() const { return maxSpheres != 0 ? maxSpheres : Config.defaultMaxSpheres; }
  bool IsScoreValidated() const { return scoreValidated; }
  const std::vector<GamePerk>& ActivePerks() const { return activePerks; }
  GamePerk ActivePerk(std::int64_t id) const;  // at level 0 if nobody has raised it

  // Only PerksStorage uses the functions below.
  void SetPerkCache(Clans::PerkCache cache) { perkCache = std::move(cache); }
  void UpdateActivePerks(std::vector<GamePerk> perks);
  void UpdatePerksAndSpheres(const GetPerksAndSpheresAnswer& answer);
  void SetScoreValidated(bool validated);
  void WaitForNextValidation();

  // Empty if the player is in no clan.
  const std::string& ClanId() const { return clanId; }
  void EnterClan(const std::string& id);

  GameCore::Features::Save::OwedPayment owedForReset{GameCore::PlaceOfSpendResources::PerksReset};

  void Describe(Engine::Fields& field);

 private:
  Clans::PerkCache perkCache;
  std::vector<GamePerk> activePerks;
  std::int64_t perks = 0;
  std::int64_t maxPerkLevel = 0;
  std::int64_t spheres = 0;
  std::int64_t maxSpheres = 0;      // 0 if unknown
  std::int64_t invalidateTime = 0;  // Unix seconds
  std::string lastScoredToken;      // for other versions of the game, which share the save
  bool scoreValidated = false;
  std::string clanId;
};

using IPerksStorageState = const PerksStorageState;

}  // namespace Quenvale::Clans
