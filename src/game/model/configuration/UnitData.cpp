/*
 * Works out a hero's look and strength at a level. Skins and power-ups are lists of entries by
 * level, and the skin's text picks the icon. Missing skins and icons throw, while missing
 * power-ups have fallback values.
 */
#include "game/model/configuration/UnitData.h"

#include <algorithm>
#include <stdexcept>

#include "game/model/configuration/LastReached.h"
#include "text/Numbers.h"

namespace Quenvale::Emberfield::Model {

const std::string& UnitViewData::GetSkin(std::int32_t level) const {
  // Levels below 1 are looked up as level 1, so a hero at level 0 already has a skin.
  const auto* stage = FindLastReached(stages, std::max(level, 1));
  if (!stage) throw std::runtime_error(nameKey + " has no skin for level " + std::to_string(level));
  return stage->skin;
}

const SpriteReference& UnitViewData::GetIcon(std::int32_t level) const {
  const std::string& skin = GetSkin(level);
  const auto number = Engine::ParseInt(skin);
  // Skins count from 1 and icons from 0: skin "2" takes icons[1]. With two icons, "0", "3" and
  // text that isn't a number throw before the index is used.
  if (!number || *number < 1 || *number > static_cast<std::int32_t>(icons.size())) {
    throw std::runtime_error(nameKey + " has no icon for skin \"" + skin + "\"");
  }
  return icons[*number - 1];
}

void UnitViewData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, nameKey, descKey, icons, skeletonDataAsset, stages, missile);
}

double CalculateAttack(double baseAttack, const std::vector<PowerUpData>& powerUps, std::int32_t level) {
  if (level < 0) return baseAttack;
  // The order of the list doesn't matter, as each entry is tested. With a base of 5 and power-ups
  // of 2 from level 10 and 3 from level 25, level 10 gives 2 * 5 * 10 = 100 and level 25 gives 6 *
  // 5 * 25 = 750. Level 0 gives 0.
  float multiplier = 1;
  for (const PowerUpData& powerUp : powerUps) {
    if (powerUp.level <= level) multiplier *= powerUp.multiplier;
  }
  return double{multiplier} * baseAttack * level;
}

double UnitData::GetUnitAttack(std::int32_t level) const {
  return CalculateAttack(baseAttack, powerUpData, level);
}

std::int32_t UnitData::GetNextPowerUpLevel(std::int32_t level) const {
  const auto* next = FindNext(powerUpData, level);
  return next ? next->level : evolutionLevel;
}

std::int32_t UnitData::GetPreviousPowerUpLevel(std::int32_t level) const {
  const auto* last = FindLastReached(powerUpData, level);
  // 0 stands for the start, before the first power-up is reached.
  return last ? last->level : 0;
}

float UnitData::GetNextPowerUpBonus(std::int32_t level) const {
  const auto* next = FindNext(powerUpData, level);
  return next ? next->multiplier : -1;
}

void UnitData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, title, id, basePrice, baseAttack, attackCooldown, evolutionLevel, evolutions,
                upgradePriceData, powerUpData, abilityId, viewData);
}

}  // namespace Quenvale::Emberfield::Model
