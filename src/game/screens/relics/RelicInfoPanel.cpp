#include "game/screens/relics/RelicInfoPanel.h"

#include "game/screens/relics/RelicBonus.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Relics {
namespace {

const Engine::ComponentType<RelicInfoPanel> relicInfoPanelType;

}  // namespace

void RelicInfoPanel::Show(std::int32_t id) {
  const bool isFirst = !relicData;
  Object().SetActive(true);
  if (isFirst) return Init(id);
  Choose(id);
  UpdateView();
}

void RelicInfoPanel::UpdateDescription() {
  title->SetText(Title());
  icon->SetSprite(relicData->icon);
  specialModificator->SetText(InCapitals(SpecialBonusKey(relicData->specialType)));
  bonus->SetText(NowAndNext([this](std::int32_t at) { return TotalDamageText(*relicData, at); }));
  specialBonus->SetText(NowAndNext([this](std::int32_t at) { return SpecialBonusText(*relicData, at); }));
  level->SetText(IsLastLevel() ? InCapitals("MAX")
                               : NowAndNext([](std::int32_t at) { return std::to_string(at); }));
  buttons->SetActive(!IsLastLevel());
}

void RelicInfoPanel::Describe(Engine::Fields& field) {
  BaseUpgradeItem::Describe(field);
  ENGINE_FIELDS(field, buttons, title, icon, bonus, specialModificator, specialBonus, level);
}

}  // namespace Quenvale::Emberfield::UI::Relics
