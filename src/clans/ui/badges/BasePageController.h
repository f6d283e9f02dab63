#pragma once

#include <vector>

#include "clans/ui/badges/BaseBadgeController.h"
#include "scene/Template.h"

namespace Quenvale::Clans {

// A list of badges, filled when it is first seen and whenever the badges change.
class BasePageController : public Engine::Component {
 public:
  void UpdateBadges();

  void Describe(Engine::Fields& field) override;

 protected:
  using GameBadge = IBadgesStorage::GameBadge;

  void OnCreated() override;
  virtual IBadgesStorage& Storage() const = 0;
  // The level that the player or the clan has reached; 0 if none.
  virtual std::int32_t LevelOf(const GameBadge& badge) const;
  virtual void SpawnBadges() = 0;

  BaseBadgeController& SpawnBadge(Engine::SceneObject& root, const GameBadge& badge, std::int32_t level,
                                  bool isOwned);
  // Adds each level that was reached, or only the last one: ShouldSplitLevels decides.
  void SpawnOwnedBadge(Engine::SceneObject& root, const GameBadge& badge);

 private:
  Engine::Template badgeElement;
  std::vector<Engine::Ref<BaseBadgeController>> cells;  // the unused ones come last
  std::size_t spawnedCells = 0;
};

// The badges that can still be earned or bought, and below them those already owned.
class BadgeListsController : public BasePageController {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void SpawnBadges() override;
  virtual bool CanGet(const GameCore::IGameBadgeConfiguration& badge) const;
  virtual bool ShowsOwned(const GameCore::IGameBadgeConfiguration&) const { return true; }

 private:
  Engine::OptionalRef<Engine::SceneObject> badgesRoot;
  Engine::OptionalRef<Engine::SceneObject> canGetTitleText;
  Engine::Ref<Engine::SceneObject> alreadyHaveListRoot;
  Engine::Ref<Engine::SceneObject> alreadyHaveTitleText;
};

}  // namespace Quenvale::Clans
