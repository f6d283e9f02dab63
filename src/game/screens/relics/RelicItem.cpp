#include "game/screens/relics/RelicItem.h"

#include "game/screens/relics/RelicBonus.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Relics {
namespace {

const Engine::ComponentType<RelicItem> relicItemType;

}  // namespace

void RelicItem::Init(std::int32_t id, RelicInfoPanel& relicInfoPanel) {
  RelicUpgrade::Init(id);
  infoButton->Clicked().Add(*this, [id, &relicInfoPanel](auto&) { relicInfoPanel.Show(id); });
}

void RelicItem::UpdateDescription() {
  content->SetActive(IsFound());
  empty->SetActive(!IsFound());
  if (!IsFound()) return;
  icon->SetSprite(relicData->icon);
  title->SetText(Title());
  level->SetText(LevelText(Level() + 1));
  damage->SetText(kDamageSign +
                  NowAndNext([this](std::int32_t at) { return TotalDamageText(*relicData, at); }));
  bonus->SetText(NowAndNext([this](std::int32_t at) { return SpecialBonusText(*relicData, at); }));
  effect->SetText(Texts().Get(SpecialBonusKey(relicData->specialType)));
}

void RelicItem::Describe(Engine::Fields& field) {
  BaseUpgradeItem::Describe(field);
  ENGINE_FIELDS(field, infoButton, content, empty, icon, title, level, damage, bonus, effect);
}

}  // namespace Quenvale::Emberfield::UI::Relics
