#include "game/screens/relics/RelicCreatedPanel.h"

#include "game/screens/relics/RelicBonus.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Relics {
namespace {

const Engine::ComponentType<RelicCreatedPanel> relicCreatedPanelType;

constexpr std::int32_t kFirstLevel = 1;

}  // namespace

void RelicCreatedPanel::Show(const Model::RelicData& found) {
  relicData = &found;
  Object().SetActive(true);
  UpdateView();
}

void RelicCreatedPanel::UpdateView() {
  icon->SetSprite(relicData->icon);
  title->SetText(InCapitals("Relics/" + relicData->titleKey));
  globalBonus->SetText(TotalDamageText(*relicData, kFirstLevel));
  specialModificator->SetText(InCapitals(SpecialBonusKey(relicData->specialType)));
  bonus->SetText(SpecialBonusText(*relicData, kFirstLevel));
}

void RelicCreatedPanel::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, icon, title, globalBonus, specialModificator, bonus);
}

}  // namespace Quenvale::Emberfield::UI::Relics
