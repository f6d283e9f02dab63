#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "application/Application.h"
#include "entities/World.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/views/IEnemySpawner.h"
#include "game/battle/views/IFlyingBonusSpawner.h"
#include "game/battle/views/IMissileSpawner.h"
#include "game/battle/views/ITowerSpawner.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/TapModulesConfig.h"
#include "game/model/saving/EnemySaveData.h"
#include "game/model/tower/TowerManager.h"
#include "scene/Scenes.h"

// Views that draw nothing, so that only the rules of the battle cost time.
namespace Quenvale::Emberfield::ECS {

constexpr Engine::Vector2 kTowerPlace{-400, 300};
constexpr Engine::Vector2 kEnemyPlace{400, 200};

template <class View>
View& AddView(Engine::Vector2 place) {
  auto& view = Engine::The<Engine::Scenes>().Active().AddObject("View").Add<View>();
  view.Object().GetTransform().SetPosition(place);
  return view;
}

class SilentEnemy final : public IEnemyController {
 public:
  const Model::EnemyViewData& ViewData() const override { return viewData; }
  Engine::Vector3 Position() const override { return Object().GetTransform().Position(); }
  void UpdateHealth(const Model::HealthSaveData& now, bool isTap, bool) override {
    const double left = std::max(now.Hp, 0.0);
    const double lost = health < 0 ? 0 : health - left;
    taken += lost;
    if (isTap) takenFromTaps += lost;
    health = left;
  }
  void Restart() { health = -1; }  // the next UpdateHealth has the new enemy's health
  void PlayDamageTextEffect(double, bool, bool) override {}
  // Takes as long as most enemies' death animation, which is up to 35 times as fast for a strong player.
  float PlayDeathAnimation(bool) override {
    constexpr float kLength = 0.62f;
    Engine::World& world = *TheGame().BattleManager().World();
    return kLength / world.Get<AnimMultiplier>(world.Filter<AnimMultiplier>().FindFirst()).Multiplier;
  }
  void Destroy() override {}

  double taken = 0;  // health that all enemies have lost so far
  double takenFromTaps = 0;

 private:
  Model::EnemyViewData viewData;
  double health = -1;
};

class SilentEnemySpawner final : public IEnemySpawner {
 public:
  IEnemyController& GetEnemy(Model::HealthSaveData&, std::int32_t) override {
    enemy.Restart();
    return enemy;
  }

 private:
  SilentEnemy& enemy = AddView<SilentEnemy>(kEnemyPlace);
};

// New floors are ready at once.
class SilentTower final : public ITowerController {
 public:
  Model::IGameMediator* game = nullptr;

  Engine::SceneObject* GetSlotBone(std::int32_t, SlotType) const override { return nullptr; }
  void SpawnNewFloor(std::int32_t, std::int32_t, SlotType) override {
    game->TowerManager().ApproveSpawnUnit();
  }
};

class SilentTapModule final : public ITapModuleController {
 public:
  const Model::TapModuleViewData& ViewData() const override { return *viewData; }
  void PlayAttackAnimation() override {}

  const Model::TapModuleViewData* viewData = nullptr;
};

class SilentModule final : public IModuleController {
 public:
  const Model::ModuleViewData& ViewData() const override { return *viewData; }
  float PlayAttackAnimation() override { return 1; }
  void PlayShotEffects(Engine::Vector3) override {}
  void Destroy() override {}

  const Model::ModuleViewData* viewData = nullptr;
};

class SilentUnit final : public ITowerUnitController {
 public:
  const Model::MissileViewData& MissileViewData() const override { return *missile; }
  float PlayAttackAnimation() override { return 1; }
  void UpdateView(const std::string&, const Model::SkeletonReference&,
                  const Model::MissileViewData*) override {}
  void Destroy() override {}

  const Model::MissileViewData* missile = nullptr;
};

// Gives its views the game's own settings, since these say how missiles fly.
class SilentTowerSpawner final : public ITowerSpawner {
 public:
  Model::IGameMediator* game = nullptr;

  ITowerController& SpawnTower() override {
    auto& view = AddView<SilentTower>(kTowerPlace);
    view.game = game;
    return view;
  }
  ITapModuleController& SpawnTapModule(std::int32_t id, Engine::SceneObject*) override {
    auto& view = AddView<SilentTapModule>(kTowerPlace);
    view.viewData = &game->Configuration().GetConfig<Model::TapModulesConfig>()->Get(id).viewData;
    return view;
  }
  IModuleController& SpawnModule(std::int32_t id, Engine::SceneObject*) override {
    auto& view = AddView<SilentModule>(kTowerPlace);
    view.viewData = &game->TowerManager().GetModuleData(id).viewData;
    return view;
  }
  ITowerUnitController& SpawnUnit(const Model::TowerUnitSaveData& unit, Engine::SceneObject*) override {
    auto& view = AddView<SilentUnit>(kTowerPlace);
    view.missile = &game->TowerManager().GetUnitData(unit.Id).viewData.missile;
    return view;
  }
};

class SilentEffect final : public ITapController {
 public:
  float Duration() const override { return 0; }
};

// A missile that is used again for a later attack once it has hit.
class SilentMissile final : public IMissileController {
 public:
  void PlayEndAnimations() override {}
  void Destroy() override { spare->push_back(this); }

  std::vector<SilentMissile*>* spare = nullptr;
};

class SilentMissileSpawner final : public IMissileSpawner {
 public:
  IMissileController& Spawn(const Model::MissileViewData&, bool) override {
    if (spare.empty()) {
      auto& missile = AddView<SilentMissile>({});
      missile.spare = &spare;
      return missile;
    }
    SilentMissile& missile = *spare.back();
    spare.pop_back();
    return missile;
  }
  ITapController& SpawnTap(const Engine::Template&) override { return effect; }
  ITapController& SpawnEffectAbility(const Engine::Template&, Engine::Vector3) override { return effect; }

 private:
  std::vector<SilentMissile*> spare;
  SilentEffect& effect = AddView<SilentEffect>({});
};

class SilentFlyingBonus final : public IFlyingBonusController {
 public:
  void FlyToDestroyPoint() override {}
  void Destroy() override {}
};

class SilentFlyingBonusSpawner final : public IFlyingBonusSpawner {
 public:
  IFlyingBonusController& Spawn(Engine::World&) override { return bonus; }

 private:
  SilentFlyingBonus& bonus = AddView<SilentFlyingBonus>({});
};

// Adds the spawners to the active scene, where its battle finds them.
inline void AddSilentSpawners(Model::IGameMediator& game) {
  AddView<SilentEnemySpawner>(kEnemyPlace);
  AddView<SilentTowerSpawner>(kTowerPlace).game = &game;
  AddView<SilentMissileSpawner>({});
  AddView<SilentFlyingBonusSpawner>({});
}

}  // namespace Quenvale::Emberfield::ECS
