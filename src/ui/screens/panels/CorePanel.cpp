/*
 * Runs a panel from Enter through Show to Hided. `processing` and `closing` guard this path:
 * CloseRequest respects both, Close only the second. Hided is the common end, reached after the
 * slide out or directly from the controller.
 */
#include "ui/screens/panels/CorePanel.h"

#include "core/host/QVGC.h"
#include "events/Bound.h"
#include "scene/SceneObject.h"
#include "ui/backpress/BackPressFeature.h"
#include "ui/screens/controllers/PanelsController.h"

namespace Quenvale::GameCore::Features::Screens::Panels {

void CorePanel::Enter(Controllers::PanelsController& newController, const Fragments::FragmentCatalog& catalog,
                      SharedPanelOptions newOptions) {
  controller = &newController;
  options = std::move(newOptions);
  frame = Object().Find<PanelFrame>();
  stack = Object().FindBelow<Fragments::FragmentsController>(true);
  // Without a stack the optional stays empty, and FragmentsSystem() throws.
  if (stack) fragmentsSystem.emplace(*stack, catalog);
  if (frame && frame->CloseButton()) frame->CloseButton()->Clicked.Add(*this, [this] { CloseRequest(); });
  if (auto* backPress = BackPress::BackPressFeatureExtensions::BackPress(*QVGC::Features())) {
    backPress->AddListener(*this);
  }
}

void CorePanel::Show() {
  processing = true;
  Frame().SlideIn(Engine::Bound(*this, [this] {
    processing = false;
    Showed();
  }));
}

bool CorePanel::CloseRequest() {
  if (processing || closing) return false;
  Close();
  return true;
}

void CorePanel::Close() {
  // The exchange lets only the first call start hiding, however many follow.
  if (!std::exchange(closing, true)) Hide();
}

void CorePanel::Hide() {
  Frame().SlideOut(Engine::Bound(*this, [this] { Hided(); }));
}

void CorePanel::Hided() {
  // Leaves the layer first, so whoever reacts to a closing page no longer finds this panel in the
  // list.
  controller->PanelClosed(*this);
  if (stack) stack->CloseAll();  // somebody may wait for the end of a page
  Engine::Destroy(Object());
}

bool CorePanel::ProcessBackPress() {
  CloseRequest();
  // True even if CloseRequest refused, for example during the slide in.
  return true;
}

}  // namespace Quenvale::GameCore::Features::Screens::Panels
