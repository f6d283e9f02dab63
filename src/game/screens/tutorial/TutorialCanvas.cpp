#include "game/screens/tutorial/TutorialCanvas.h"

#include "game/model/IGameMediator.h"
#include "game/model/tutorial/TutorialManager.h"

namespace Quenvale::Emberfield::UI::Tutorial {

void TutorialCanvas::ApplyStep() {
  TheGame().TutorialManager().ApplyStep();
}

}  // namespace Quenvale::Emberfield::UI::Tutorial
