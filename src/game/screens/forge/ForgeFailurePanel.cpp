#include "game/screens/forge/ForgeFailurePanel.h"

#include "game/model/currency/FormatExtensions.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Format.h"

namespace Quenvale::Emberfield::UI::Forge {
namespace {

const Engine::ComponentType<ForgeFailurePanel> forgeFailurePanelType;

}  // namespace

void ForgeFailurePanel::Show(double gold) {
  amount->SetText(
      Engine::Format(Texts().Get("FORGE_COMPENSATION"), Model::FormatExtensions::ToBigNumberFormat(gold)));
  Object().SetActive(true);
}

}  // namespace Quenvale::Emberfield::UI::Forge
