#include "game/screens/forge/ArtefactItem.h"

#include "game/model/IGameMediator.h"
#include "game/model/artefacts/ArtefactsManager.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Numbers.h"

namespace Quenvale::Emberfield::UI::Forge {
namespace {

const Engine::ComponentType<ArtefactItem> artefactItemType;

constexpr Engine::Color kOwned{1, 1, 1, 1};
constexpr Engine::Color kMissing{1, 1, 1, 0.1f};

}  // namespace

void ArtefactItem::Init(std::int32_t unitSlotId, ArtefactInfoPanel& infoPanel) {
  unit = unitSlotId;
  icon->SetSprite(TheGame().ArtefactsManager().GetData(unit, slotId).icon);
  button->Clicked().Add(*this, [this, &infoPanel](auto&) { infoPanel.Show(unit, slotId); });
  UpdateView();
}

void ArtefactItem::UpdateView() {
  auto& artefacts = TheGame().ArtefactsManager();
  const Model::ArtefactSaveData* artefact = artefacts.Get(unit, slotId);
  bg->SetSprite(artefact ? slotBg : emptySlotBg);
  icon->SetColor(artefact ? kOwned : kMissing);
  owned->SetActive(artefact != nullptr);
  if (!artefact) return;
  const double needed = artefacts.GetMaxAmount(artefact->Level);
  level->SetText(Engine::NumberText(artefact->Level));
  amount.UpdateSliderView(needed, artefact->Amount);
  fullSlider->SetActive(CanUpgrade());
}

bool ArtefactItem::CanUpgrade() const {
  auto& artefacts = TheGame().ArtefactsManager();
  const Model::ArtefactSaveData* artefact = artefacts.Get(unit, slotId);
  return artefact && artefact->Amount >= artefacts.GetMaxAmount(artefact->Level);
}

void ArtefactItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, slotId, button, bg, slotBg, emptySlotBg, icon, owned, level, amount, fullSlider);
}

}  // namespace Quenvale::Emberfield::UI::Forge
