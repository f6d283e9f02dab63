/*
 * Looks an ability up by id in two separate lists and names the fields of the settings.
 */
#include "game/model/configuration/UnitAbilitiesConfig.h"

#include "game/model/configuration/FirstWith.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<UnitAbilitiesConfig> unitAbilitiesConfigType;

}  // namespace

std::pair<const AbilityData*, const AbilitySkillData*> UnitAbilitiesConfig::Get(std::int32_t id) const {
  // The second list is searched even if the first has the id. An unknown id gives two nulls, not
  // an exception, so test both pointers.
  return {FindFirstWith(abilities, &AbilityData::Id, id),
          FindFirstWith(skillAbilities, &AbilitySkillData::Id, id)};
}

void UnitAbilitiesConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  ENGINE_FIELDS(field, abilities, skillAbilities);
}

}  // namespace Quenvale::Emberfield::Model
