#include "ui/screens/panels/FragmentsPanel.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Screens::Panels {
namespace {

const Engine::ComponentType<FragmentsPanel> type;

}  // namespace

void FragmentsPanel::OnCreated() {
  Object().GetBelow<Fragments::FragmentsController>(true).Closed.Add(*this, [this] { Close(); });
}

}  // namespace Quenvale::GameCore::Features::Screens::Panels
