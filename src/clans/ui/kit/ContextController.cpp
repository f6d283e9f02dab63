#include "clans/ui/kit/ContextController.h"

#include <algorithm>

#include "canvas/Layout.h"
#include "canvas/ScreenPoints.h"
#include "clans/ui/kit/MenuController.h"
#include "core/host/QVGC.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/backpress/BackPressFeature.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ContextController> contextControllerType;

constexpr float kMenuFadeTime = 0.2f;

GameCore::Features::BackPress::BackPressFeature* BackKeyOfMenu() {
  return GameCore::Features::BackPress::BackPressFeatureExtensions::BackPress(*GameCore::QVGC::Features());
}

}  // namespace

void ContextController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, preferences, menuController, group);
}

void ContextController::OnCreated() {
  menuController->SetContext(*this);
}

void ContextController::Inject(GameServer::PlayerProfileCache* profileCache,
                               const GameCore::PredefinedIconsContainer* profileIcons) {
  menuController->Inject(profileCache, profileIcons);
}

void ContextController::ShowContextMenu(std::shared_ptr<const Menu> menu, Engine::Vector2 screenPoint) {
  if (!menu || menuController->Menu()) return;
  // Ends the fade of the last menu too, which would switch this one off.
  Show();
  menuController->SetMenu(std::move(menu));
  Place(screenPoint);
}

// Opens the menu from the finger towards the middle of the screen. All of it stays visible.
void ContextController::Place(Engine::Vector2 screenPoint) {
  const auto& host = Object().Rect();
  auto& panel = menuController->Object().Rect();
  const Engine::Vector2 point = Engine::ScreenToLocal(Object(), screenPoint) - host.LocalRect().min;
  const Engine::Vector2 room = host.Size();
  const Engine::Vector2 pivot{point.x < room.x / 2 ? 0.0f : 1.0f, point.y < room.y / 2 ? 0.0f : 1.0f};
  panel.SetPivot(pivot);
  Engine::LayOutNow(panel.Object());
  const Engine::Vector2 size = panel.Size();
  const auto fit = [](float wanted, float length, float share, float whole) {
    const float first = length * share;
    return std::clamp(wanted, first, std::max(first, whole - length * (1 - share)));
  };
  panel.SetAnchoredPosition({fit(point.x, size.x, pivot.x, room.x), fit(point.y, size.y, pivot.y, room.y)});
}

void ContextController::Close() {
  menuController->SetMenu(nullptr);
  Hide();
}

void ContextController::Show() {
  Engine::StopMotions(*this);
  Object().SetActive(true);
  group->SetCatchesInput(true);
  if (auto* backKey = BackKeyOfMenu()) backKey->AddListener(*this);
  Engine::Animate(*this).InRealTime().Fade(*group, 1, kMenuFadeTime);
}

void ContextController::Hide() {
  if (auto* backKey = BackKeyOfMenu()) backKey->RemoveListener(*this);
  group->SetCatchesInput(false);
  Engine::StopMotions(*this);
  Engine::Animate(*this).InRealTime().Fade(*group, 0, kMenuFadeTime).WhenDone([this] {
    Object().SetActive(false);
  });
}

void ContextController::OnPointerDown(const Engine::PointerEvent&) {
  Close();
}

bool ContextController::OnBackPress() {
  Close();
  return true;
}

}  // namespace Quenvale::Clans
