#pragma once

#include <vector>

#include "events/Event.h"
#include "game/battle/views/AnimationController.h"
#include "game/battle/views/IEnemyController.h"
#include "game/battle/views/InGameText.h"
#include "scene/Template.h"

namespace Quenvale::Emberfield::ECS {

// Raised by UpdateHealth. The bool says whether the enemy is new.
using EnemyHealthEvent = Engine::Event<const Model::HealthSaveData&, bool>;

// Shows the enemy: a group of three, or one giant. As bosses, giants are crowned and fall from the sky; on
// other waves they are still young and smaller.
class EnemyController final : public IEnemyController {
 public:
  // The event has to outlive the enemy. `bossOfStage` is 0 unless he is a boss.
  void Init(const Model::EnemyViewData& newViewData, Engine::Vector3 newPosition,
            EnemyHealthEvent& newOnEnemyHealthUpdated, std::int32_t bossOfStage = 0);

  const Model::EnemyViewData& ViewData() const override { return viewData; }
  Engine::Vector3 Position() const override { return position; }
  void UpdateHealth(const Model::HealthSaveData& health, bool isAnimated, bool isNewEnemy) override;
  void PlayDamageTextEffect(double damage, bool isCritical, bool isCharged) override;
  float PlayDeathAnimation(bool isAwait) override;
  void Destroy() override { Engine::Destroy(Object()); }

  void Describe(Engine::Fields& field) override;

 private:
  struct TrioPlace {
    Engine::Vector3 position;
    float scale = 1;
    void Describe(Engine::Fields& field);
  };
  // How bosses look from a stage on.
  struct BossLook {
    std::int32_t stage = 1;
    float size = 1;
    std::string skin;                              // used if the skeleton has it
    Engine::Color color = Engine::Color::White();  // stands out from the landscape, see ValleyStage
    void Describe(Engine::Fields& field);
  };

  const BossLook& LookOf(std::int32_t stage) const;
  void ShowFigures();
  void Resize(float size);
  void Arrive();
  void Land();
  std::size_t CountFigures() const;
  InGameText& FreeText();

  std::vector<Engine::Ref<Engine::SkeletonView>> skeletons;
  std::vector<TrioPlace> trioPlaces;
  std::vector<BossLook> bossLooks;  // sorted by stage
  float youngSize = 1;              // of a giant who is no boss
  Engine::Ref<Engine::SceneObject> bossAura;
  Engine::Template landingEffect;  // of a boss
  Engine::Ref<Engine::SceneObject> damageSpawnPoint;
  Engine::Template damageTextTemplate;
  Engine::Color damageColor;
  Engine::Color critDamageColor;
  Engine::Template deathEffect;  // outlasts the enemy

  Model::EnemyViewData viewData;  // with this enemy's skin and targetOffset
  Engine::Vector3 position;
  EnemyHealthEvent* onEnemyHealthUpdated = nullptr;
  std::vector<Engine::Ref<Engine::SkeletonView>> activeSkeletons;
  std::vector<AnimationController> animationControllers;  // one for each active skeleton
  std::vector<Engine::Ref<InGameText>> texts;             // hidden ones are used again
  bool isNextTextRight = false;
};

}  // namespace Quenvale::Emberfield::ECS
