#include "clans/ui/badges/BasePageController.h"

#include <algorithm>

#include "scene/SceneObject.h"

namespace Quenvale::Clans {

void BasePageController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, badgeElement);
}

void BasePageController::OnCreated() {
  Storage().OnBadgesUpdate.Add(*this, [this] { UpdateBadges(); });
  UpdateBadges();
}

void BasePageController::UpdateBadges() {
  spawnedCells = 0;
  SpawnBadges();
  for (std::size_t i = spawnedCells; i < cells.size(); ++i) {
    cells[i]->Clear();
    cells[i]->Object().SetActive(false);
  }
}

std::int32_t BasePageController::LevelOf(const GameBadge& badge) const {
  const auto* owned = Storage().FindBadgeById(badge->Id());
  return owned ? owned->Level() : 0;
}

// Cells are used again, each in its new place.
BaseBadgeController& BasePageController::SpawnBadge(Engine::SceneObject& root, const GameBadge& badge,
                                                    std::int32_t level, bool isOwned) {
  if (spawnedCells == cells.size()) cells.emplace_back(badgeElement.Create(root).Get<BaseBadgeController>());
  BaseBadgeController& cell = *cells[spawnedCells++];
  cell.Object().SetParent(&root, false);
  cell.Object().SetAsLastSibling();
  cell.Object().SetActive(true);
  cell.SetData(Storage(), badge, level, isOwned);
  return cell;
}

void BasePageController::SpawnOwnedBadge(Engine::SceneObject& root, const GameBadge& badge) {
  const std::int32_t last = std::min(LevelOf(badge), badge->MaxLevel());
  const std::int32_t first = badge->ShouldSplitLevels() ? 1 : last;
  for (std::int32_t level = std::max(first, 1); level <= last; ++level) SpawnBadge(root, badge, level, true);
}

void BadgeListsController::Describe(Engine::Fields& field) {
  BasePageController::Describe(field);
  ENGINE_FIELDS(field, badgesRoot, canGetTitleText, alreadyHaveListRoot, alreadyHaveTitleText);
}

bool BadgeListsController::CanGet(const GameCore::IGameBadgeConfiguration& badge) const {
  return badge.BadgeType() == GameCore::BadgeType::Achievable;
}

void BadgeListsController::SpawnBadges() {
  bool canGetAny = false;
  bool hasAny = false;
  for (const GameBadge& badge : Storage().GameBadges()) {
    const std::int32_t level = LevelOf(badge);
    if (badgesRoot && level < badge->MaxLevel() && CanGet(*badge)) {
      SpawnBadge(*badgesRoot, badge, level + 1, false);
      canGetAny = true;
    }
    if (level > 0 && ShowsOwned(*badge)) {
      SpawnOwnedBadge(*alreadyHaveListRoot, badge);
      hasAny = true;
    }
  }
  if (badgesRoot) badgesRoot->SetActive(canGetAny);
  if (canGetTitleText) canGetTitleText->SetActive(canGetAny);
  for (const auto& object : {alreadyHaveListRoot, alreadyHaveTitleText}) object->SetActive(hasAny);
}

}  // namespace Quenvale::Clans
