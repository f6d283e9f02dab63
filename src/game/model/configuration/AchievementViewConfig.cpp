#include "game/model/configuration/AchievementViewConfig.h"

#include "game/model/configuration/FirstWith.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<AchievementViewConfig> type;

}  // namespace

void AchievementViewData::Describe(Engine::Fields& field) {
  field("Id", Id);
  field("Icon", Icon);
  field("TitleKey", TitleKey);
  field("DescKey", DescKey);
}

const AchievementViewData* AchievementViewConfig::Get(std::int32_t id) const {
  return FindFirstWith(achievements, &AchievementViewData::Id, id);
}

void AchievementViewConfig::Describe(Engine::Fields& field) {
  field("Star", Star);
  field("InactiveStar", InactiveStar);
  field("achievements", achievements);
}

}  // namespace Quenvale::Emberfield::Model
