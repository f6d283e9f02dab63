/*
 * Ties the panel's life to its stack, which Enter must have found before OnCreated subscribes to
 * it.
 */
#include "ui/screens/panels/FragmentsPanel.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::Screens::Panels {
namespace {

const Engine::ComponentType<FragmentsPanel> fragmentsPanelType;

}  // namespace

void FragmentsPanel::OnCreated() {
  Stack()->Closed.Add(*this, [this] { Close(); });
}

}  // namespace Quenvale::GameCore::Features::Screens::Panels
