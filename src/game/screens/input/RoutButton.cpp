#include "game/screens/input/RoutButton.h"

#include <utility>

#include "application/Log.h"
#include "game/model/IGameMediator.h"
#include "game/model/guidance/Attention.h"
#include "navigation/router/RouterService.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Input {

using ::Emberfield::Services::Router::RoutKey;
using ::Emberfield::Services::Router::RoutKeys;
using Model::TabType;

namespace {

const Engine::ComponentType<RoutButton> routButtonType;

}  // namespace

void RoutButton::Init() {
  gameMediator = &TheGame();
  looks.SetRect(Object());
  gameMediator->Attention().Changed.Add(*this, [this](TabType tab) { isCountOld |= tab == type; });
  gameMediator->RouterService().CurrentRout().Subscribe(*this, [this](auto&&...) { isCountOld = true; });
  UpdateCounter(type);
  button->Clicked().Add(*this, [this](auto&) { OnClicked(); });
}

// The owner starts before the button, and should have called Init.
void RoutButton::OnStart() {
  if (gameMediator) return;
  Engine::Log::Error("RoutButton", "No list of buttons names " + Object().Path() + ", so it opens nothing");
}

void RoutButton::OnFrame() {
  if (std::exchange(isCountOld, false)) UpdateCounter(type);
}

void RoutButton::UpdateCounter(TabType tab) {
  const std::int32_t count = gameMediator->Attention().CountUnseen(tab, IsOpen());
  counter->SetCount(count > 0, count);
}

RoutKey RoutButton::GetKey() const {
  return rout ? rout->Key() : RoutKeys::back;
}

bool RoutButton::IsOpen() const {
  return gameMediator->RouterService().CurrentKey() == GetKey();
}

void RoutButton::Open() {
  SetAdvised(false);
  if (!IsOpen()) OnClicked();
}

void RoutButton::OnClicked() {
  SetAdvised(false);
  auto& router = gameMediator->RouterService();
  const RoutKey key = GetKey();
  const RoutKey current = router.CurrentKey();
  const bool isOpen = current != RoutKeys::Main::bottomBar && current != RoutKeys::Main::main;
  if (isOpen) router.Close(current);
  if (current == key) return SetUnPressed();
  router.GoTo(key);
  SetPressed();
}

void RoutButton::SetPressed() {
  if (isPressable) looks.SetPressed();
}

void RoutButton::SetUnPressed() {
  if (isPressable) looks.SetUnPressed();
}

void RoutButton::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, rout, type, isPressable, counter, glow);
  looks.Describe(field);
}

}  // namespace Quenvale::Emberfield::UI::Input
