#include "game/battle/views/TowerSpawner.h"

#include "application/Application.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "frame/Wait.h"
#include "game/battle/components/Towers.h"
#include "game/battle/views/ModuleController.h"
#include "game/battle/views/TapModuleController.h"
#include "game/battle/views/TowerController.h"
#include "game/battle/views/TowerUnitController.h"
#include "game/battle/world/ServiceContainer.h"
#include "game/battle/world/SpawnService.h"
#include "game/model/IGameMediator.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/TapModulesConfig.h"
#include "game/model/tower/TowerManager.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<TowerSpawner> towerSpawnerType;

constexpr float kEmptyTime = 0.5f;  // between the old run and the new one

template <class Config>
const Config& Settings() {
  return *TheGame().Configuration().GetConfig<Config>();
}

Engine::SceneObject& PlaceOf(Engine::SceneObject* slotBone) {
  return slotBone ? *slotBone : Engine::The<Engine::Scenes>().Active().Root();
}

// The summoned hero is drawn in front of enemies, or a wide boss would hide him.
constexpr std::int32_t kInFrontOfEnemies = 11;

}  // namespace

void TowerSpawner::OnCreated() {
  TheGame().TowerManager().OnStartPrestigeEffect.Add(*this, [this] { Run(PlayPrestige()); });
}

ITowerController& TowerSpawner::SpawnTower() {
  auto& tower = towerTemplate.Create(Object()).Get<TowerController>();
  SetTowerAnimation(tower.Skeleton(), 1, TheGame().TowerManager().FloorAmount() + "-idle");
  return tower;
}

void TowerSpawner::SetTowerAnimation(Engine::SkeletonView& skeleton, float animationSpeed,
                                     std::string_view animation) {
  skeleton.SetAnimationSpeed(animationSpeed);
  skeleton.Play(0, animation, true);
}

ITapModuleController& TowerSpawner::SpawnTapModule(std::int32_t id, Engine::SceneObject* slotBone) {
  const auto& viewData = Settings<Model::TapModulesConfig>().Get(id).viewData;
  auto& tapModule = tapModuleTemplate.Create(PlaceOf(slotBone)).Get<TapModuleController>();
  tapModule.Init(viewData);
  return tapModule;
}

IModuleController& TowerSpawner::SpawnModule(std::int32_t id, Engine::SceneObject* slotBone) {
  const auto& viewData = Settings<Model::ModulesConfig>().Get(id).viewData;
  auto& module = moduleTemplate.Create(PlaceOf(slotBone)).Get<ModuleController>();
  module.Init(viewData);
  return module;
}

ITowerUnitController& TowerSpawner::SpawnUnit(const Model::TowerUnitSaveData& unit,
                                              Engine::SceneObject* slotBone) {
  const auto& viewData = Settings<Model::UnitsConfig>().Get(unit.Id).viewData;
  auto& hero = unitTemplate.Create(PlaceOf(slotBone)).Get<TowerUnitController>();
  hero.Init(viewData.skeletonDataAsset, viewData.GetSkin(unit.Level), viewData.missile);
  if (unit.SlotId == kSummonSlot)
    hero.Object().Get<Engine::SkeletonView>().SetSortingOrder(kInFrontOfEnemies);
  return hero;
}

Engine::Task<> TowerSpawner::PlayPrestige() {
  Model::IGameMediator& game = TheGame();
  game.TowerManager().StartPrestigeAnimation();
  const float length = PlayEffect(startPrestigeAnimation);
  lock->SetActive(true);  // what is opened now would bring gold or modules of the old run into the new one
  co_await Engine::Seconds(length);
  lock->SetActive(false);
  game.ResetState();
  co_await Engine::Seconds(kEmptyTime);
  game.TowerManager().EndPrestigeAnimation();
  co_await Engine::Seconds(PlayEffect(endPrestigeAnimation));
}

float TowerSpawner::PlayEffect(const Engine::Template& effect) const {
  const auto& root = GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root);
  auto& spawnService = root.Get<ServiceContainer>()->Get<SpawnService>();
  return spawnService.SpawnEffectAbility(effect, spawnPrestigeEffectPosition->GetTransform().Position())
      .Duration();
}

void TowerSpawner::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, towerTemplate, tapModuleTemplate, moduleTemplate, unitTemplate, startPrestigeAnimation,
                endPrestigeAnimation, lock);
  field("SpawnPrestigeEffectPosition", spawnPrestigeEffectPosition);
}

}  // namespace Quenvale::Emberfield::ECS
