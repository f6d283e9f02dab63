#include "game/battle/views/TowerController.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "application/Application.h"
#include "game/model/IGameMediator.h"
#include "game/model/tower/TowerManager.h"
#include "scene/ComponentType.h"
#include "sound/Sound.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<TowerController> towerControllerType;

constexpr std::string_view kSortingLayer = "Main";
// Plays beside all other animations: the fire and the flag.
constexpr std::string_view kAmbient = "fire";

constexpr Engine::Color kDamageColor{1, 0.475f, 0, 1};

}  // namespace

void TowerController::OnCreated() {
  const auto sort = [](Engine::WorldGraphic& graphic) {
    graphic.SetSortingLayer(Engine::SortingLayer::FromName(kSortingLayer));
    graphic.SetSortingOrder(0);
  };
  sort(*skeleton);
  for (const auto& part : skeletonParts) sort(*part);
  if (IsAnimationExist(kAmbient)) skeleton->Play(1, kAmbient, true);

  towerManager = &TheGame().TowerManager();
  towerManager->OnStartPrestigeAnimation.Add(*this, &TowerController::StartPrestige);
  towerManager->OnEndPrestigeAnimation.Add(*this, &TowerController::EndPrestige);
  towerManager->OnResetState.Add(*this, [this] { growths.clear(); });
}

Engine::SceneObject* TowerController::GetSlotBone(std::int32_t idSlot, SlotType slotType) const {
  const auto found = std::ranges::find_if(
      unitBones, [&](const UnitBone& each) { return each.idSlot == idSlot && each.type == slotType; });
  return found == unitBones.end() ? nullptr : found->bone.Find();
}

void TowerController::SetAnimation(std::string_view animationName, bool loop,
                                   std::function<void()> onEndAnimation) {
  if (!IsAnimationExist(animationName)) {
    if (onEndAnimation) onEndAnimation();
    return;
  }
  skeleton->Play(0, animationName, loop);
  ending.Stop();
  onEnd = std::move(onEndAnimation);
  if (onEnd) ending = Engine::After(*this, GetAnimationTime(animationName), [this] { EndAnimation(); });
}

void TowerController::EndAnimation() {
  ending.Stop();
  if (const auto callback = std::exchange(onEnd, nullptr)) callback();
}

void TowerController::StartDelayCall(std::function<void()> block, float time) {
  StopDelayCall();
  delayCall = Engine::After(*this, time, std::move(block));
}

void TowerController::StartPrestige(std::int32_t currentFloorAmount) {
  isInPrestige = true;
  Engine::The<Engine::Sound>().Play(prestigeSound);
  SetAnimation(currentFloorAmount == 1 ? "1-idle-prestige" : fmt::format("{}-prestige", currentFloorAmount),
               false);
}

void TowerController::EndPrestige() {
  SetAnimation("1-idle-post-prestige", false, [this] {
    SetAnimation("1-idle", false);
    isInPrestige = false;
    if (!growths.empty()) Grow();
  });
}

void TowerController::SpawnNewFloor(std::int32_t currentFloorAmount, std::int32_t newFloorAmount,
                                    SlotType slotType) {
  growths.push_back({currentFloorAmount, newFloorAmount, slotType});
  if (growths.size() == 1 && !isInPrestige) Grow();
}

void TowerController::Grow() {
  const std::int32_t floors = growths.front().floors;
  Engine::The<Engine::Sound>().Play(growSound);
  SetAnimation(fmt::format("{}-to-{}", floors, floors + 1), false, [this] { CompleteFloor(); });
}

void TowerController::CompleteFloor() {
  Growth& growth = growths.front();
  if (++growth.floors < growth.wanted) return Grow();

  const SlotType slotType = growth.slotType;
  SetAnimation(fmt::format("{}-idle", growth.wanted), false);
  growths.pop_front();
  if (!growths.empty()) Grow();
  if (slotType == SlotType::Unit) return towerManager->ApproveSpawnUnit();
  towerManager->ApproveSpawnModule();
}

void TowerController::StartDamageAnimation() {
  if (isDamageAnimation) return;
  isDamageAnimation = true;
  skeleton->SetColor(kDamageColor);
  Engine::Animate(*this)
      .Pause(0.2f)
      .Call([this] { skeleton->SetColor(Engine::Color::White()); })
      .Pause(0.5f)
      .Call([this] { isDamageAnimation = false; });
}

void TowerController::UnitBone::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, idSlot, type, bone);
}

void TowerController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, skeleton, skeletonParts, unitBones, offsetForMissile, growSound, prestigeSound);
}

}  // namespace Quenvale::Emberfield::ECS
