#include "game/screens/forge/ForgeHeroItem.h"

#include <algorithm>

#include "game/model/IGameMediator.h"
#include "game/model/artefacts/ArtefactsManager.h"
#include "game/model/tower/TowerManager.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Forge {
namespace {

const Engine::ComponentType<ForgeHeroItem> forgeHeroItemType;

constexpr const char* kSkin = "1";

}  // namespace

void ForgeHeroItem::Init(ArtefactInfoPanel& infoPanel, ForgeEffect& forgeEffect) {
  BaseItem::Init();
  effect = forgeEffect;
  for (const auto& artefact : artefacts) artefact->Init(unitSlotId, infoPanel);
  // The player owns a new artefact at once, but shall not see it before the effect is over.
  TheGame().ArtefactsManager().ArtefactUpdated.Add(*this, [this](std::int32_t unit) {
    if (unit == unitSlotId && !effect->IsPlaying()) ShowArtefacts();
  });
  effect->Finished.Add(*this, [this] { ShowArtefacts(); });
  UpdateView();
}

// The hero may have evolved by now, or have an artefact that was not shown yet.
void ForgeHeroItem::OnEnabled() {
  if (!effect) return;
  UpdateView();
  ShowArtefacts();
}

bool ForgeHeroItem::WaitsForPlayer() const {
  return std::ranges::any_of(artefacts, [](const auto& artefact) { return artefact->CanUpgrade(); });
}

void ForgeHeroItem::UpdateView() {
  const auto& tower = TheGame().TowerManager();
  const auto& viewData = tower.GetUnitData(tower.GetUnit(unitSlotId).Id).viewData;
  skeleton->SetSkeleton(viewData.skeletonDataAsset, kSkin);
  name->SetText(InCapitals("Heroes/" + viewData.nameKey));
}

void ForgeHeroItem::ShowArtefacts() {
  for (const auto& artefact : artefacts) artefact->UpdateView();
}

}  // namespace Quenvale::Emberfield::UI::Forge
