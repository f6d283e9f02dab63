/*
 * Describes the look of achievements to the settings reader and finds one entry by its id.
 */
#include "game/model/configuration/AchievementViewConfig.h"

#include "game/model/configuration/FirstWith.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<AchievementViewConfig> achievementViewConfigType;

}  // namespace

void AchievementViewData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, Id, Icon, TitleKey, DescKey);
}

const AchievementViewData* AchievementViewConfig::Get(std::int32_t id) const {
  // Other configs use GetFirstWith and get a reference; this lookup gives a pointer, which callers
  // must test.
  return FindFirstWith(achievements, &AchievementViewData::Id, id);
}

void AchievementViewConfig::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, Star, InactiveStar, achievements);
}

}  // namespace Quenvale::Emberfield::Model
