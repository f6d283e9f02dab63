/*
 * Holds what the server last said about the clan's perks, decides when to ask again, and saves it
 * all with the game. PerksStorage writes the answers here and others read them. Everything belongs
 * to one clan id, and entering another clan clears the numbers and the perks.
 */
#include "clans/modules/perks/PerksStorageState.h"

#include <algorithm>

#include "core/clock/TimeModule.h"

namespace Quenvale::Clans {

using GameCore::Features::Chronometer::TimeModule;

void PerksStorageConfig::Describe(Engine::Fields& field) {
  field("validate_interval", validateInterval, Engine::AtLeast(0));
  field("perks_reset_cost", perksResetCost, Engine::AtLeast(0));
  field("default_max_spheres", defaultMaxSpheres, Engine::AtLeast(0));
}

void GetPerksAndSpheresAnswer::Describe(Engine::Fields& field) {
  field("available_perks", availablePerksCount);
  field("max_level", maxPerkLevel);
  field("spheres_count", spheresCount);
  field("spheres_for_perk", maxSpheresCount);
  field("reset_id", resetId);
}

// Also true if the clock was set back to before the last validation.
bool PerksStorageState::IsNeedValidate() const {
  // With an interval of 60 and a validation at 1000, the limit is 1060. At 1060 the remainder is 0
  // and nothing is due yet; at 1061 it is -1 and a validation is due. A clock set back to 990
  // gives 70, more than the interval.
  const std::int64_t remaining = invalidateTime - TimeModule::ActualTime();
  return remaining < 0 || remaining > Config.validateInterval;
}

void PerksStorageState::WaitForNextValidation() {
  invalidateTime = TimeModule::ActualTime() + Config.validateInterval;
}

GamePerk PerksStorageState::ActivePerk(std::int64_t id) const {
  const auto found = std::ranges::find(activePerks, id, &GamePerk::id);
  return found == activePerks.end() ? GamePerk{.id = id} : *found;
}

void PerksStorageState::UpdateActivePerks(std::vector<GamePerk> newPerks) {
  activePerks = std::move(newPerks);
  ActivePerksUpdated.Raise();
}

void PerksStorageState::UpdatePerksAndSpheres(const GetPerksAndSpheresAnswer& answer) {
  perks = answer.availablePerksCount;
  maxPerkLevel = answer.maxPerkLevel;
  spheres = answer.spheresCount;
  maxSpheres = answer.maxSpheresCount;
}

void PerksStorageState::SetScoreValidated(bool validated) {
  scoreValidated = validated;
  ScoreValidated.Raise(validated);
}

void PerksStorageState::EnterClan(const std::string& id) {
  // The same id must change nothing, or a repeated event for the current clan would wipe its
  // loaded numbers.
  if (id == clanId) return;
  clanId = id;
  // Zero lies far in the past, so the new clan is due for validation at once.
  invalidateTime = 0;
  UpdatePerksAndSpheres({});
  UpdateActivePerks({});
}

void PerksStorageState::Describe(Engine::Fields& field) {
  // Starts from the value in use, so a default of 100 is saved as 100 and counts as a known number
  // after loading.
  std::int64_t knownMaxSpheres = MaxSpheres();
  field("inv_tm", invalidateTime);
  if (field.IsReading() || !lastScoredToken.empty()) field("lst_scrd_tkn", lastScoredToken);
  field("actv_prk", activePerks);
  field("prk", perks);
  field("mx_prk_lvl", maxPerkLevel);
  field("sphr", spheres);
  field("mxsphr", knownMaxSpheres);
  field("cln_id", clanId);
  owedForReset.Describe(field, "unpd_rst");
  if (field.IsReading()) maxSpheres = knownMaxSpheres;
}

}  // namespace Quenvale::Clans
