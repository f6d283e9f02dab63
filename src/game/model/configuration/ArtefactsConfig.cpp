/*
 * Reads the artefacts and finds one by hero and place, or the price of an upgrade by level.
 */
#include "game/model/configuration/ArtefactsConfig.h"

#include "game/model/configuration/ValueAt.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<ArtefactsConfig> artefactsConfigType;

}  // namespace

void ArtefactData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, unitId, slotId, baseMultiplier, additionalMultiplier, icon, titleKey);
}

const ArtefactData& ArtefactsConfig::Get(std::int32_t unitId, std::int32_t slotId) const {
  // Both numbers must match. If two entries share the pair, the earlier one is returned.
  for (const ArtefactData& artefact : artefacts) {
    if (artefact.unitId == unitId && artefact.slotId == slotId) return artefact;
  }
  throw std::runtime_error("There is no matching element: artefact " + std::to_string(slotId) + " of hero " +
                           std::to_string(unitId));
}

double ArtefactsConfig::GetUpgradePrice(float level) const {
  // The cast drops the fraction before 1 is taken off: level 3.7 becomes 3 and reads entry 2.
  return ValueAt(upgradePrices, static_cast<std::int64_t>(level) - 1);
}

void ArtefactsConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  ENGINE_FIELDS(field, upgradePrices, artefacts);
}

}  // namespace Quenvale::Emberfield::Model
