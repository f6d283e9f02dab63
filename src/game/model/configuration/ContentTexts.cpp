/*
 * Collects translation keys by walking nine settings objects in a fixed order. Each kind of
 * content has its own rule: some keys get a prefix, others are used as they stand. The
 * configuration must contain all nine, since the pointers are used untested. Repeated keys are
 * kept, so the result is a list to check and not a set.
 */
#include "game/model/configuration/ContentTexts.h"

#include "game/model/configuration/AbilitiesConfig.h"
#include "game/model/configuration/AchievementViewConfig.h"
#include "game/model/configuration/ArtefactsConfig.h"
#include "game/model/configuration/BackgroundViewConfig.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/ModulesConfig.h"
#include "game/model/configuration/RelicsConfig.h"
#include "game/model/configuration/TutorialQuestsConfig.h"
#include "game/model/configuration/UnitAbilitiesConfig.h"
#include "game/model/configuration/UnitsConfig.h"

namespace Quenvale::Emberfield::Model {

std::vector<std::string> TextsOfContent(const Configuration& configuration) {
  std::vector<std::string> keys;
  for (const UnitData& unit : configuration.GetConfig<UnitsConfig>()->units) {
    keys.push_back("Heroes/" + unit.viewData.nameKey);
    keys.push_back("Heroes/" + unit.viewData.descKey);
  }
  for (const AbilityData& ability : configuration.GetConfig<UnitAbilitiesConfig>()->abilities) {
    keys.push_back("Evolutions/" + ability.Key);
  }
  for (const SkillData& skill : configuration.GetConfig<AbilitiesConfig>()->abilities) {
    // The key holds the enumerator's name, so renaming a skill type also changes the key its
    // translation needs.
    keys.push_back("Skills/" + Engine::NameOf(skill.type));
  }
  for (const ModuleData& module : configuration.GetConfig<ModulesConfig>()->modules) {
    // Unlike the names around it, localTitle is already the complete key.
    keys.push_back(module.localTitle);
  }
  for (const ArtefactData& artefact : configuration.GetConfig<ArtefactsConfig>()->artefacts) {
    keys.push_back("Artefacts/" + artefact.titleKey);
  }
  for (const RelicData& relic : configuration.GetConfig<RelicsConfig>()->relics) {
    keys.push_back("Relics/" + relic.titleKey);
    // Here the number forms the key: a specialType of 3 asks for RELIC_SPECIAL_MODIFICATOR_3.
    // Relics of the same special type add the same key again.
    keys.push_back("Relics/RELIC_SPECIAL_MODIFICATOR_" + std::to_string(static_cast<int>(relic.specialType)));
  }
  for (const TutorialQuestData& quest : configuration.GetConfig<TutorialQuestsConfig>()->quests) {
    keys.push_back(quest.TextKey());
  }
  for (const auto& achievement : configuration.GetViewConfig<AchievementViewConfig>()->achievements) {
    keys.push_back(achievement.TitleKey);
    keys.push_back(achievement.DescKey);
  }
  const auto& valleys = *configuration.GetViewConfig<BackgroundViewConfig>();
  // The last background repeats the first, so that valley's key is listed twice.
  for (std::int32_t i = 0; i < valleys.Count(); ++i) keys.push_back(valleys.KeyOfName(i));
  return keys;
}

}  // namespace Quenvale::Emberfield::Model
