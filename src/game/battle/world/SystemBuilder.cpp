#include "game/battle/world/SystemBuilder.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <iterator>

namespace Quenvale::Emberfield::ECS {
namespace {

// The order is a rule of the game: what one system leaves behind is seen in the same frame by those after it,
// and only in the next one by those before it.
constexpr std::string_view kOrder[] = {
    // Modificators, and the reset after a prestige.
    "CreateBaseCritSystem",
    "RelicModificatorsSystem",
    "UpdateModificatorsSystem",
    "ResetAbilitiesSystem",
    "ResetAmuletSystem",
    "ResetBoostersSystem",
    "ResetEnemySystem",
    "ResetUnitsSystem",
    "ResetEndSystem",
    // The tower.
    "CreateTowerSystem",
    "UpdateModulesStatsSystem",
    "UpdateModulesAbilitiesSystem",
    "CreateTowerUnitsSystem",
    "CreateTowerModuleSystem",
    "UpdateTowerUnitsStatsSystem",
    "UpdateTowerUnitsAbilitiesSystem",
    "UpdateTowerUnitsViewSystem",
    // Waves, enemies and the flying bonus.
    "RestartStageSystem",
    "CreateStageSystem",
    "CreateWavesSystem",
    "CreateEnemiesSystem",
    "AnimMultiplierSystem",
    "CheckForWaveCompletionSystem",
    "FlyingBonusSystem",
    // Attacks.
    "AutoTapBoosterSystem",
    "PlayTapAttackAnimationSystem",
    "ShotEffectsSystem",
    "ChargeTapSystem",
    "TapSystem",
    "TowerUnitsAttackSystem",
    "ModulesAttackSystem",
    "CreateMissilesSystem",
    "UpdateMissilesPositionsSystem",
    "CheckMissilesHitTargetSystem",
    // Damage and rewards.
    "ApplyDamageModificatorsSystem",
    "ApplyDamageSystem",
    "CheckEnemiesHealthSystem",
    "RewardAnimationSystem",
    // Time.
    "AmuletModificatorsTimersSystem",
    "BoosterTimersSystem",
    "AnimationTimersSystem",
    "AbilitiesTimersSystem",
    "MegaBoostTimerSystem",
    "StoreItemTimerSystem",
    "DestroySystem",
};

auto PlaceOf(const SystemBuilder* builder) {
  return std::ranges::find(kOrder, builder->Name());
}

// Before main begins nobody could catch an exception.
[[noreturn]] void StopForMissingPlace(const std::string& name, const std::source_location& place) {
  std::fprintf(stderr, "%s has no place in the order of the battle's systems, see SystemBuilder.cpp: %s:%u\n",
               name.c_str(), place.file_name(), place.line());
  std::_Exit(EXIT_FAILURE);
}

// Filled before main begins, and only read from then on.
std::vector<const SystemBuilder*>& Builders() {
  static std::vector<const SystemBuilder*> builders;
  return builders;
}

}  // namespace

SystemBuilder::SystemBuilder(std::string_view fullName, AddSystem add, std::source_location place)
    : name(fullName.substr(fullName.rfind('.') + 1)), add(add), place(place) {
  if (PlaceOf(this) == std::end(kOrder)) StopForMissingPlace(name, place);
  auto& builders = Builders();
  for (const SystemBuilder* other : builders) {
    if (other->name == name) Engine::StopForDoubleEntry(name, other->place, place);
  }
  builders.insert(std::ranges::upper_bound(builders, PlaceOf(this), {}, PlaceOf), this);
}

const std::vector<const SystemBuilder*>& SystemBuilder::All() {
  return Builders();
}

std::span<const std::string_view> SystemBuilder::Order() {
  return kOrder;
}

}  // namespace Quenvale::Emberfield::ECS
