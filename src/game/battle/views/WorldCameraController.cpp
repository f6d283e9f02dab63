#include "game/battle/views/WorldCameraController.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "application/Application.h"
#include "canvas/Canvas.h"
#include "canvas/ScreenPoints.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "frame/Clock.h"
#include "game/model/IGameMediator.h"
#include "game/model/tower/TowerManager.h"
#include "motion/Motion.h"
#include "pictures/Screen.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Runs after the OrthographicScaler, which resets the camera's size in each frame, and before everything that
// uses the camera.
const Engine::ComponentType<WorldCameraController> worldCameraControllerType(-890);

// The battle is laid out for a camera of this size at this height. Taller screens show more sky.
constexpr float kBaseSize = 1333;
constexpr float kBaseYOffset = 1800;

constexpr float kGround = 1260;      // on which everybody stands
constexpr float kListRange = 1.5f;   // while a list is open, figures have two thirds of their size
constexpr float kTallRange = 1.9f;   // about half if the tower is too tall for that
constexpr std::int32_t kTallTower = 4;  // floors
constexpr float kRangePerSecond = 1;    // for a tower that grows while a list is open
constexpr float kBelowGround = 100;     // what is seen between the ground and a list
constexpr float kMakeRoomTime = 0.25f;
constexpr float kTimeToChangeLists = 0.1f;
constexpr double kBetweenLooks = 0.1;

constexpr float kShakeTime = 0.4f;
constexpr float kShakeHeight = 22;
constexpr float kShakes = 4;

}  // namespace

void WorldCameraController::OnStart() {
  const float size = worldCamera->OrthographicSize();
  offset = size * (kBaseYOffset / size);
  baseSize = size;
  baseHeight = std::min(size * kBaseYOffset / kBaseSize, size + kBaseYOffset - kBaseSize);
  Place();

  GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root).Add(this);
}

void WorldCameraController::OnFrame() {
  const float seconds = Engine::The<Engine::Clock>().RealFrameTime();
  LookForLists(seconds);
  FitTower(seconds);
  const float step = seconds / kMakeRoomTime;
  listShare = std::clamp(listShare + (isAboveList ? step : -step), 0.0f, 1.0f);
  Place();
}

void WorldCameraController::LookForLists(float seconds) {
  const bool hasList = !lists.empty();
  if (hasList) listTop = Engine::AreaOnScreen(*lists.back()).max.y;
  timeWithoutList = hasList ? 0 : timeWithoutList + seconds;
  const bool isAbove = hasList || (isAboveList && timeWithoutList < kTimeToChangeLists);
  if (std::exchange(isAboveList, isAbove) != isAbove) AboveListChanged.Raise();
}

void WorldCameraController::FitTower(float seconds) {
  const float wanted = TheGame().TowerManager().Floors() < kTallTower ? kListRange : kTallRange;
  const float step = listShare > 0 ? kRangePerSecond * seconds : wanted;
  listRange = std::clamp(wanted, listRange - step, listRange + step);
}

void WorldCameraController::Place() {
  const float share = listShare * listShare * (3 - 2 * listShare);  // it starts and stops gently
  range = Engine::Lerp(1, listRange, share);
  worldCamera->SetOrthographicSize(baseSize * range);

  const float halfScreen = Engine::The<Engine::Screen>().Size().y / 2;
  const float listHeight = (listTop / halfScreen - 1) * baseSize * listRange;  // above the camera's middle
  const float height = Engine::Lerp(baseHeight, kGround - kBelowGround - listHeight, share);
  Engine::Transform& transform = worldCamera->Object().GetTransform();
  const Engine::Vector3 position = transform.Position();
  transform.SetPosition({position.x, height + shaking, position.z});
}

// FindHit goes through the whole screen, so it isn't called in every frame.
bool WorldCameraController::IsFightCovered() {
  const double now = Engine::The<Engine::Clock>().RealTime();
  if (now < nextLook) return isFightCovered;
  nextLook = now + kBetweenLooks;
  const Engine::Vector2 place = worldCamera->ToScreen({0, kGround});  // between tower and enemy
  isFightCovered = Engine::The<Engine::Canvases>().FindHit(place).Find() != nullptr;
  return isFightCovered;
}

void WorldCameraController::Shake() {
  Engine::StopMotions(*this);
  Engine::Animate(*this)
      .Number(1, 0, kShakeTime,
              [this](float strength) {
                const float swing = std::sin(kShakes * 2 * std::numbers::pi_v<float> * strength);
                shaking = kShakeHeight * strength * swing;
                Place();
              })
      .With(Engine::Ease::Linear);
}

void WorldCameraController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, worldCamera);
}

}  // namespace Quenvale::Emberfield::ECS
