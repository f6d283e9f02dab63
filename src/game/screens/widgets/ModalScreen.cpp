#include "game/screens/widgets/ModalScreen.h"

#include "core/host/QVGC.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/backpress/BackPressFeature.h"

namespace Quenvale::Emberfield {
namespace {

const Engine::ComponentType<ModalScreen> type;

GameCore::Features::BackPress::BackPressFeature& BackKey() {
  return GameCore::QVGC::Features()->GetFeature<GameCore::Features::BackPress::BackPressFeature>();
}

}  // namespace

void ModalScreen::Open() {
  Object().SetActive(true);
}

void ModalScreen::Close() {
  Object().SetActive(false);
}

bool ModalScreen::OnBackPress() {
  Close();
  return true;
}

void ModalScreen::OnCreated() {
  if (!closeButton) return;
  closeButton->Clicked().Add(*this, [this](auto&) { Close(); });
}

void ModalScreen::OnEnabled() {
  BackKey().AddListener(*this);
}

void ModalScreen::OnDisabled() {
  BackKey().RemoveListener(*this);
  Close();  // its screen was closed, and will open without it
}

}  // namespace Quenvale::Emberfield
