#include "game/screens/tutorial/TutorialAlertCanvas.h"

#include "core/host/QVGC.h"
#include "scene/ComponentType.h"
#include "ui/backpress/BackPressFeature.h"

namespace Quenvale::Emberfield::UI::Tutorial {
namespace {

const Engine::ComponentType<TutorialAlertCanvas> tutorialAlertCanvasType;

GameCore::Features::BackPress::BackPressFeature& BackKeyOfAlert() {
  return GameCore::QVGC::Features()->GetFeature<GameCore::Features::BackPress::BackPressFeature>();
}

}  // namespace

void TutorialAlertCanvas::OnCreated() {
  continueButton->Clicked.Add(*this, [](auto&) { ApplyStep(); });
}

void TutorialAlertCanvas::OnEnabled() {
  BackKeyOfAlert().AddListener(*this);
}

void TutorialAlertCanvas::OnDisabled() {
  BackKeyOfAlert().RemoveListener(*this);
}

bool TutorialAlertCanvas::OnBackPress() {
  ApplyStep();
  return true;
}

}  // namespace Quenvale::Emberfield::UI::Tutorial
