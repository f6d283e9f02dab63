#include "game/screens/forge/ForgeSuccessPanel.h"

#include "game/model/artefacts/ArtefactsManager.h"
#include "game/screens/forge/ArtefactBonus.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Numbers.h"

namespace Quenvale::Emberfield::UI::Forge {
namespace {

const Engine::ComponentType<ForgeSuccessPanel> forgeSuccessPanelType;

}  // namespace

void ForgeSuccessPanel::Show(const Model::ArtefactSaveData& made) {
  artefact = made;
  Object().SetActive(true);
  UpdateView();
}

void ForgeSuccessPanel::UpdateView() {
  const auto& data = TheGame().ArtefactsManager().GetData(artefact.UnitSlotId, artefact.SlotId);
  header->SetText(InCapitals(artefact.Amount > 0 ? "FORGE_COPY" : "FORGE_SUCCESS"));
  canGrow->SetActive(artefact.Amount >= TheGame().ArtefactsManager().GetMaxAmount(artefact.Level));
  icon->SetSprite(data.icon);
  title->SetText(InCapitals("Artefacts/" + data.titleKey));
  hero->SetText(Texts().Get(HeroKey(data.UnitSlotId())));
  value->SetText(ArtefactBonus(data, artefact.Level));
  level->SetText(Engine::NumberText(artefact.Level));
}

}  // namespace Quenvale::Emberfield::UI::Forge
