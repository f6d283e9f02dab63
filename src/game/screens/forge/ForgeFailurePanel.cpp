#include "game/screens/forge/ForgeFailurePanel.h"

#include "game/model/currency/FormatExtensions.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Forge {
namespace {

const Engine::ComponentType<ForgeFailurePanel> forgeFailurePanelType;

}  // namespace

void ForgeFailurePanel::Show(double gold) {
  amount->SetText(Model::FormatExtensions::ToBigNumberFormat(gold));
  Object().SetActive(true);
}

}  // namespace Quenvale::Emberfield::UI::Forge
