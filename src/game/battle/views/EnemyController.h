#pragma once

#include <vector>

#include "events/Event.h"
#include "game/battle/views/AnimationController.h"
#include "game/battle/views/IEnemyController.h"
#include "game/battle/views/InGameText.h"
#include "scene/Template.h"

namespace Quenvale::Emberfield::ECS {

// Tells the health of the enemy after each change, and whether it is a new one.
using EnemyHealthEvent = Engine::Event<const Model::HealthSaveData&, bool>;

// The enemy as he is seen: one figure or three.
class EnemyController final : public IEnemyController {
 public:
  // The event outlives the view, as the settings do.
  void Init(const Model::EnemyViewData& newViewData, Engine::Vector3 newPosition,
            EnemyHealthEvent& newOnEnemyHealthUpdated);

  const Model::EnemyViewData& ViewData() const override { return *viewData; }
  Engine::Vector3 Position() const override { return position; }
  void UpdateHealth(const Model::HealthSaveData& health, bool isAnimated, bool isNewEnemy) override;
  void PlayDamageTextEffect(double damage, bool isCritical, bool isCharged) override;
  float PlayDeathAnimation(bool isAwait) override;
  void Destroy() override { Engine::Destroy(Object()); }

  void Describe(Engine::Fields& field) override;

 private:
  // Of one figure in a group of three.
  struct TrioPlace {
    Engine::Vector3 position;
    float scale = 1;
    void Describe(Engine::Fields& field);
  };

  std::size_t CountFigures() const;
  InGameText& FreeText();

  std::vector<Engine::Ref<Engine::SkeletonView>> skeletons;
  std::vector<TrioPlace> trioPlaces;
  Engine::Ref<Engine::SceneObject> damageSpawnPoint;
  Engine::Template damageTextTemplate;
  Engine::Color damageColor;
  Engine::Color critDamageColor;
  Engine::Template deathEffect;  // outlasts the enemy

  const Model::EnemyViewData* viewData = nullptr;
  Engine::Vector3 position;
  EnemyHealthEvent* onEnemyHealthUpdated = nullptr;
  std::vector<Engine::Ref<Engine::SkeletonView>> activeSkeletons;
  std::vector<AnimationController> animationControllers;  // one for each of them
  std::vector<Engine::Ref<InGameText>> texts;             // shown again when they are hidden
};

}  // namespace Quenvale::Emberfield::ECS
