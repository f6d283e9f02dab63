#include "game/screens/tutorial/TutorialAlertCanvas.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Tutorial {
namespace {

const Engine::ComponentType<TutorialAlertCanvas> tutorialAlertCanvasType;

}  // namespace

void TutorialAlertCanvas::OnCreated() {
  continueButton->Clicked.Add(*this, [](auto&) { ApplyStep(); });
}

}  // namespace Quenvale::Emberfield::UI::Tutorial
