#include "game/battle/views/FlyingBonusController.h"

#include <algorithm>
#include <cmath>

#include "application/Application.h"
#include "application/Random.h"
#include "frame/Clock.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/FlyingBonuses.h"
#include "game/battle/flyingbonus/ITutorialEpisode.h"
#include "game/model/IGameMediator.h"
#include "game/model/alerts/AlertsManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/requests/FlyingAlertRequest.h"
#include "game/model/time/TimeManager.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<FlyingBonusController> flyingBonusControllerType;

constexpr std::string_view kBurst = "death";

constexpr float kMaxIdleTime = 1;  // seconds between two flights
constexpr float kNear = 10;
constexpr float kSlowest = 250;  // units a second
constexpr float kFastest = 500;
constexpr float kReach = 130;  // how far a finger may miss the bonus

}  // namespace

void FlyingBonusController::OnCreated() {
  tapHandler->Clicked.Add(*this, [this](auto&) { OnPressed(); });
}

void FlyingBonusController::Restart() {
  state = FlyingBonusState::Idle;
  clickCollider->SetEnabled(true);
  isDespawning = false;
}

void FlyingBonusController::Init(Places newPlaces, Engine::World& newWorld, FlyingBonusType newType) {
  places = std::move(newPlaces);
  world = &newWorld;
  type = newType;
  adSign->SetActive(type == FlyingBonusType::Ads);
  Object().GetTransform().SetLocalRotation({});
  animationController.Init(*skeleton, "1", nullptr);
}

void FlyingBonusController::OnFixedStep() {
  if (state == FlyingBonusState::Idle) return Wait();
  if (state == FlyingBonusState::Moving) Move();
}

void FlyingBonusController::Wait() {
  idleTime -= TheGame().TimeManager().DeltaTime();
  if (idleTime >= 0) return;
  targetPosition = Engine::The<Engine::Random>().Decimal(places.leftBorder->GetTransform().Position().x,
                                                         places.rightBorder->GetTransform().Position().x);
  idleTime = kMaxIdleTime;
  state = FlyingBonusState::Moving;
  Play("run");
}

void FlyingBonusController::Move() {
  const float x = Object().GetTransform().Position().x;
  const float distance = targetPosition - x;
  if (std::abs(distance) < kNear) {
    if (isDespawning) return Leave();
    state = FlyingBonusState::Idle;
    Play("idle");
  }
  const float direction = distance < 0 ? -1 : 1;
  Object().GetTransform().SetLocalScale({direction, 1, 1});
  adSign->GetTransform().SetLocalScale({direction, 1, 1});  // mirrored twice, its text stays readable
  // To the left, `distance` is below 0, so the bonus flies at its lowest speed.
  const float speed = std::clamp(distance, kSlowest, kFastest);
  SetX(x + direction * speed * TheGame().TimeManager().FixedDeltaTime());
}

void FlyingBonusController::Leave() {
  state = FlyingBonusState::Idle;
  for (const Engine::Entity bonus : world->Filter<FlyingBonus>()) world->Delete(bonus);
  Destroy();
}

void FlyingBonusController::SetX(float x) {
  Engine::Transform& transform = Object().GetTransform();
  const Engine::Vector3 position = transform.Position();
  transform.SetPosition({x, position.y, position.z});
}

bool FlyingBonusController::MayBeMeant(Engine::Vector2 place) const {
  if (!Object().IsActive() || state == FlyingBonusState::None) return false;
  if (state == FlyingBonusState::Crashing) return true;
  const Engine::Vector3 position = Object().GetTransform().Position();
  const Engine::Vector2 distance =
      place - Engine::Vector2{position.x, position.y} - clickCollider->Box().Center();
  const Engine::Vector2 reach = clickCollider->Box().Size() * 0.5f + Engine::Vector2{kReach, kReach};
  return std::abs(distance.x) < reach.x && std::abs(distance.y) < reach.y;
}

void FlyingBonusController::KeepBelow(float top) {
  if (state != FlyingBonusState::Idle && state != FlyingBonusState::Moving) return;
  Engine::Transform& transform = Object().GetTransform();
  const Engine::Vector3 position = transform.Position();
  const float highest = places.despawnPoint->GetTransform().Position().y;
  transform.SetPosition({position.x, std::min(highest, top - clickCollider->Box().max.y), position.z});
}

void FlyingBonusController::FlyToDestroyPoint() {
  if (state == FlyingBonusState::None || state == FlyingBonusState::Crashing) return;
  state = FlyingBonusState::Moving;
  Play("run");
  targetPosition = places.despawnPoint->GetTransform().Position().x;
  isDespawning = true;
}

void FlyingBonusController::OnPressed() {
  // While the tutorial explains the bonus, it can be taken only when the tutorial has stopped the game.
  if (FindTutorialEpisode() == kEpisodeOfBonus && Engine::The<Engine::Clock>().TimeScale() > 0) return;
  clickCollider->SetEnabled(false);
  adSign->SetActive(false);
  state = FlyingBonusState::Crashing;
  Play("run");
  Run(Crash());
}

Engine::Task<> FlyingBonusController::Crash() {
  Engine::Transform& transform = Object().GetTransform();
  const Engine::Vector3 start = transform.Position();
  const float direction = transform.LocalScale().x;
  const float ground = places.despawnPoint->GetTransform().Position().y - places.height;
  co_await Engine::Animate(*this)
      .Rotate(Object(), -fallAngle * direction, fallDuration)
      .With(fallCurve)
      .Together()
      .Move(Object(), {start.x, ground, start.z}, fallDuration)
      .With(fallCurve);

  // The chest lands on a corner, and then stands upright beside it.
  const float halfWidth = clickCollider->Box().Width() / 2;
  SetX(start.x + std::sin(Engine::ToRadians(fallAngle)) * halfWidth * direction);
  transform.SetLocalRotation({});

  auto bonuses = world->Filter<FlyingBonus>().Without<DeathAnimation>();
  // Without its entity, the chest has nothing to pay.
  if (bonuses.IsEmpty()) {
    Destroy();
    co_return;
  }
  skeleton->Play(0, kBurst);
  for (const Engine::Entity bonus : bonuses) Open(bonus);
}

void FlyingBonusController::Open(Engine::Entity bonusEntity) {
  const float duration = skeleton->AnimationLength(kBurst);
  if (type == FlyingBonusType::Free) return GetReward(bonusEntity, duration, GetRewardAmount(type));
  // The alert pays, or sends the bonus away.
  TheGame().AlertsManager().EnqueueAlert(
      Model::FlyingAlertRequest(RewardsOf(TheGame(), type), {*this, bonusEntity, duration}));
}

Model::Currency FlyingBonusController::GetRewardAmount(FlyingBonusType wantedType) const {
  return RewardsOf(TheGame(), wantedType).GetReward(TheGame().BattleManager().StageNumber());
}

void FlyingBonusController::GetReward(Engine::Entity bonusEntity, float duration, Model::Currency currency) {
  PayFlyingBonus(TheGame(), *world, bonusEntity, Object().GetTransform().Position(), currency, duration);
  state = FlyingBonusState::None;
}

void FlyingBonusController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, skeleton, adSign, clickCollider, tapHandler, fallDuration, fallAngle, fallCurve);
}

}  // namespace Quenvale::Emberfield::ECS
