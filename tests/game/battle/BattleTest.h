#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <string_view>
#include <utility>
#include <vector>

#include "application/Application.h"
#include "entities/World.h"
#include "frame/Clock.h"
#include "game/battle/views/IEnemyController.h"
#include "game/battle/views/IModuleController.h"
#include "game/battle/views/ITapModuleController.h"
#include "game/battle/views/ITowerUnitController.h"
#include "game/battle/world/SpawnService.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/TestGameMediator.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::ECS {

// Views that show nothing and remember what they were told.
class TestEnemy final : public IEnemyController {
 public:
  const Model::EnemyViewData& ViewData() const override { return viewData; }
  Engine::Vector3 Position() const override { return position; }
  void UpdateHealth(const Model::HealthSaveData&, bool isAnimated, bool isNewEnemy) override {
    updates.push_back({isAnimated, isNewEnemy});
  }
  void PlayDamageTextEffect(double damage, bool, bool) override { shownDamage.push_back(damage); }
  float PlayDeathAnimation(bool isAwait) override { return isAwait ? deathTime : 0; }
  void Destroy() override { Engine::Destroy(Object()); }

  Model::EnemyViewData viewData;
  Engine::Vector3 position;
  float deathTime = 1;
  struct Update {
    bool isAnimated;
    bool isNewEnemy;
  };
  std::vector<Update> updates;
  std::vector<double> shownDamage;
};

class TestTapModule final : public ITapModuleController {
 public:
  const Model::TapModuleViewData& ViewData() const override { return viewData; }
  void PlayAttackAnimation() override { ++attacks; }

  Model::TapModuleViewData viewData;
  int attacks = 0;
};

class TestModule final : public IModuleController {
 public:
  const Model::ModuleViewData& ViewData() const override { return viewData; }
  float PlayAttackAnimation() override { return 1; }
  void PlayShotEffects(Engine::Vector3 targetPosition) override { shots.push_back(targetPosition); }
  void Destroy() override { Engine::Destroy(Object()); }

  Model::ModuleViewData viewData;
  std::vector<Engine::Vector3> shots;
};

class TestUnit final : public ITowerUnitController {
 public:
  const Model::MissileViewData& MissileViewData() const override { return missile; }
  float PlayAttackAnimation() override { return 1; }
  void UpdateView(const std::string& newSkin, const Model::SkeletonReference&,
                  const Model::MissileViewData*) override {
    skin = newSkin;
  }
  void Destroy() override { Engine::Destroy(Object()); }

  Model::MissileViewData missile;
  std::string skin;
};

// A tower whose slots all lie where it stands.
class TestTower final : public ITowerController {
 public:
  struct Growth {
    std::int32_t from;
    std::int32_t to;
    SlotType slotType;
    bool operator==(const Growth&) const = default;
  };

  Engine::SceneObject* GetSlotBone(std::int32_t, SlotType) const override { return &Object(); }
  void SpawnNewFloor(std::int32_t from, std::int32_t to, SlotType slotType) override {
    growths.push_back({from, to, slotType});
  }

  std::vector<Growth> growths;
};

class TestEffect final : public ITapController {
 public:
  float Duration() const override { return 1; }
};

class TestMissile final : public IMissileController {
 public:
  void PlayEndAnimations() override { ++hits; }
  void Destroy() override { Engine::Destroy(Object()); }

  int hits = 0;
};

class TestMissileSpawner final : public IMissileSpawner {
 public:
  IMissileController& Spawn(const Model::MissileViewData&, bool) override {
    auto& missile = Engine::The<Engine::Scenes>().Active().AddObject("Missile").Add<TestMissile>();
    missiles.push_back(missile);
    return missile;
  }
  ITapController& SpawnTap(const Engine::Template&) override { return AddEffect({}); }
  ITapController& SpawnEffectAbility(const Engine::Template&, Engine::Vector3 position) override {
    return AddEffect(position);
  }

  std::vector<Engine::Ref<TestMissile>> missiles;
  std::vector<Engine::Ref<TestEffect>> effects;

 private:
  TestEffect& AddEffect(Engine::Vector3 position) {
    auto& effect = Engine::The<Engine::Scenes>().Active().AddObject("Effect").Add<TestEffect>();
    effect.Object().GetTransform().SetPosition(position);
    effects.push_back(effect);
    return effect;
  }
};

// A battle that runs only some of the game's systems, frame by frame. A test gives the mediator the managers
// that they need.
class BattleTest : public testing::Test {
 protected:
  // Adds these systems, in the game's order.
  void Use(std::initializer_list<std::string_view> names) {
    std::size_t found = 0;
    for (const SystemBuilder* builder : SystemBuilder::All()) {
      if (std::ranges::find(names, builder->Name()) == names.end()) continue;
      builder->AddTo(systems, {mediator, spawnService});
      ++found;
    }
    ASSERT_EQ(found, names.size());
    systems.Init();
  }
  // Most systems count at most 0.1 seconds of a frame.
  void Frame(double seconds = 0.1) {
    Engine::The<Engine::Clock>().BeginFrame(seconds);
    systems.Run();
  }
  void Frames(int count, double seconds = 0.1) {
    while (count-- > 0) Frame(seconds);
  }

  template <class View>
  View& AddView() {
    return Engine::The<Engine::Scenes>().Active().AddObject("View").Add<View>();
  }
  // Null if there is none.
  template <class Component>
  Component* Find() {
    return world.Find<Component>(world.Filter<Component>().FindFirst());
  }
  template <class Component>
  std::size_t Count() {
    return world.Filter<Component>().Count();
  }

  Engine::Application application{{.headless = true, .assetFolder = GAME_ASSETS}};
  Model::TestGameMediator mediator;
  Engine::World world;
  SpawnService spawnService{world};
  Engine::SystemGroup systems{world};
};

}  // namespace Quenvale::Emberfield::ECS
