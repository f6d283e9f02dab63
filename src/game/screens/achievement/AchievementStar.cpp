#include "game/screens/achievement/AchievementStar.h"

#include "game/model/configuration/AchievementViewConfig.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Achievement {
namespace {

const Engine::ComponentType<AchievementStar> achievementStarType;

}  // namespace

void AchievementStar::SetActive(bool isActive, const Model::AchievementViewConfig& config) {
  star->SetSprite(isActive ? config.Star : config.InactiveStar);
  if (shadow) shadow->SetActive(isActive);
}

void AchievementStar::TurnOnStar() {
  star->Object().SetActive(true);
  if (inactiveStar) inactiveStar->SetActive(false);
}

void AchievementStar::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, star, shadow, inactiveStar);
}

}  // namespace Quenvale::Emberfield::UI::Achievement
