#include "game/battle/views/EnemyController.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "application/Application.h"
#include "application/Log.h"
#include "entities/World.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/views/TapController.h"
#include "game/battle/views/WorldCameraController.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/currency/FormatExtensions.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<EnemyController> enemyControllerType;

constexpr std::string_view kDeath = "death";
constexpr std::string_view kArrive = "arrive";
constexpr std::string_view kLands = "lands";  // the event of kArrive at which a boss reaches the ground
constexpr float kChargedScale = 2;
constexpr float kCriticalScale = 1.2f;

}  // namespace

void EnemyController::Init(const Model::EnemyViewData& newViewData, Engine::Vector3 newPosition,
                           EnemyHealthEvent& newOnEnemyHealthUpdated, std::int32_t bossOfStage) {
  viewData = newViewData;
  position = newPosition;
  onEnemyHealthUpdated = &newOnEnemyHealthUpdated;

  const bool isBoss = bossOfStage > 0;
  BossLook look = isBoss ? LookOf(bossOfStage) : BossLook{.size = youngSize};
  if (isBoss) look.color = LookOf(TheGame().BattleManager().ValleyStage(bossOfStage)).color;
  const Engine::SkeletonHandle& skeleton = viewData.skeletonAsset;
  if (skeleton && skeleton->FindSkin(look.skin)) viewData.skin = look.skin;
  ShowFigures();
  if (activeSkeletons.size() == 1) {
    Resize(look.size);
    activeSkeletons.front()->SetColor(look.color);
  }
  if (isBoss) Arrive();
}

const EnemyController::BossLook& EnemyController::LookOf(std::int32_t stage) const {
  static const BossLook plain;
  const auto next = std::ranges::find_if(bossLooks, [&](const BossLook& look) { return look.stage > stage; });
  return next == bossLooks.begin() ? plain : *std::prev(next);
}

void EnemyController::ShowFigures() {
  const std::size_t count = CountFigures();
  activeSkeletons.assign(skeletons.begin(), skeletons.begin() + static_cast<std::ptrdiff_t>(count));
  animationControllers = std::vector<AnimationController>(count);
  for (std::size_t i = 0; i < count; ++i) {
    animationControllers[i].Init(*activeSkeletons[i], viewData.skin, viewData.skeletonAsset);
    if (count == 1 || i >= trioPlaces.size()) continue;
    Engine::Transform& transform = activeSkeletons[i]->Object().GetTransform();
    transform.SetLocalPosition(trioPlaces[i].position);
    transform.SetLocalScale(trioPlaces[i].scale);
  }
}

// Also moves the places where missiles hit the enemy and where damage numbers appear.
void EnemyController::Resize(float size) {
  for (const auto& skeleton : activeSkeletons) {
    Engine::Transform& transform = skeleton->Object().GetTransform();
    transform.SetLocalScale(transform.LocalScale() * size);
  }
  Engine::Transform& damagePlace = damageSpawnPoint->GetTransform();
  damagePlace.SetLocalPosition(damagePlace.LocalPosition() * size);
  viewData.targetOffset = viewData.targetOffset * size;
}

// Hits don't interrupt this animation: see UpdateHealth.
void EnemyController::Arrive() {
  AnimationController& boss = animationControllers.front();
  if (!boss.HasAnimation(kArrive)) return Land();
  activeSkeletons.front()->Reached.Add(*this, [this](std::size_t, const std::string& moment) {
    if (moment == kLands) Land();
  });
  boss.SetAnimation(kArrive, false);
}

void EnemyController::Land() {
  if (bossAura) bossAura->SetActive(true);
  if (landingEffect) {
    auto& effect = landingEffect.Create(Object().Scene().Root()).Get<TapController>();
    effect.Object().GetTransform().SetPosition(position);
    effect.Play();
  }
  const auto camera = Engine::The<Engine::Scenes>().FindFirst<WorldCameraController>();
  if (camera) camera->Shake();
}

std::size_t EnemyController::CountFigures() const {
  if (viewData.groupType == Model::EnemyGroupType::Trio) return 3;
  if (viewData.groupType != Model::EnemyGroupType::Single) {
    Engine::Log::Error("EnemyController", "group_not_defined!");
  }
  return 1;
}

void EnemyController::UpdateHealth(const Model::HealthSaveData& health, bool isAnimated, bool isNewEnemy) {
  const bool isArriving = !activeSkeletons.empty() && activeSkeletons.front()->Playing(0) == kArrive;
  if (isAnimated && !isArriving) {
    for (AnimationController& each : animationControllers) each.SetAnimation("damage", false);
  }
  onEnemyHealthUpdated->Raise(health, isNewEnemy);
}

void EnemyController::PlayDamageTextEffect(double damage, bool isCritical, bool isCharged) {
  if (IsDestroyed()) return;  // a destroyed enemy can't get new texts
  const float scale = isCharged ? kChargedScale : isCritical ? kCriticalScale : 1;
  FreeText().Show(Model::FormatExtensions::ToBigNumberFormat(damage),
                  isCritical || isCharged ? critDamageColor : damageColor, scale,
                  std::exchange(isNextTextRight, !isNextTextRight));
}

InGameText& EnemyController::FreeText() {
  const auto found =
      std::ranges::find_if(texts, [](const auto& text) { return !text->Object().ActiveSelf(); });
  if (found != texts.end()) return **found;
  texts.push_back(damageTextTemplate.Create(*damageSpawnPoint).Get<InGameText>());
  return *texts.back();
}

float EnemyController::PlayDeathAnimation(bool isAwait) {
  Engine::World* world = TheGame().BattleManager().World();
  const auto* pace =
      world ? world->Find<AnimMultiplier>(world->Filter<AnimMultiplier>().FindFirst()) : nullptr;
  if (!pace) {
    Engine::Log::Error("EnemyController", fmt::format("entity_to_death is {}", 0));
    return -1;
  }

  if (bossAura) bossAura->SetActive(false);
  for (const auto& skeleton : activeSkeletons) {
    if (!skeleton->HasAnimation(kDeath)) continue;
    skeleton->Play(0, kDeath);
    skeleton->SetAnimationSpeed(pace->Multiplier);
  }
  if (deathEffect) {
    auto& effect = deathEffect.Create(Object().Scene().Root()).Get<TapController>();
    effect.Object().GetTransform().SetPosition(TargetPosition());
    effect.Play();
  }

  const AnimationController& first = animationControllers.front();
  return isAwait && first.HasAnimation(kDeath) ? first.GetAnimationTime(kDeath) / pace->Multiplier : 0;
}

void EnemyController::TrioPlace::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, position, scale);
}

void EnemyController::BossLook::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, stage, size, skin, color);
}

void EnemyController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, skeletons, trioPlaces, bossLooks, youngSize, bossAura, landingEffect, damageSpawnPoint,
                damageTextTemplate, damageColor, critDamageColor, deathEffect);
}

}  // namespace Quenvale::Emberfield::ECS
