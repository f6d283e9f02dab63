#include "game/screens/shell/Screen.h"

#include "core/host/QVGC.h"
#include "scene/ComponentType.h"
#include "ui/backpress/BackPressFeature.h"

namespace Quenvale::Emberfield::UI {
namespace {

const Engine::ComponentType<Screen> screenType;

GameCore::Features::BackPress::BackPressFeature& BackKey() {
  return GameCore::QVGC::Features()->GetFeature<GameCore::Features::BackPress::BackPressFeature>();
}

}  // namespace

void Screen::OnCreated() {
  closeButton->Clicked().Add(*this, [this](auto&) { Close(); });
}

void Screen::OnEnabled() {
  BackKey().AddListener(*this);
}

void Screen::OnDisabled() {
  BackKey().RemoveListener(*this);
}

bool Screen::OnBackPress() {
  Close();
  return true;
}

void Screen::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, type, closeButton);
}

}  // namespace Quenvale::Emberfield::UI
