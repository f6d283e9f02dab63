#include "game/screens/tower/PrestigeItem.h"

#include "game/model/IGameMediator.h"
#include "game/model/alerts/Hint.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/guidance/Openings.h"
#include "game/model/statistics/StatisticManager.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

using Model::Place;

const Engine::ComponentType<PrestigeItem> prestigeItemType;

}  // namespace

void PrestigeItem::OnCreated() {
  button->Clicked().Add(*this, [this](auto&) { OnButtonClicked(); });
  TheGame().BattleManager().StageChanged.Add(*this, [this](std::int32_t) { UpdateView(); });
  UpdateView();
}

// Once a prestige is possible, this row comes second, where everybody sees it.
void PrestigeItem::UpdateView() {
  if (IsOpen(Place::Prestige)) {
    Object().SetSiblingIndex(1);
  } else {
    Object().SetAsLastSibling();
  }
  locked->SetActive(!IsOpen(Place::Prestige));
  lockedText->SetText(Engine::Format("<sprite=4> {0} {1}", InCapitals("STAGE"), StageOf(Place::Prestige)));
}

// Nobody looks for a prestige before his first one, and nothing helps more against a boss who was too strong.
bool PrestigeItem::IsAdvised() const {
  return IsOpen(Place::Prestige) &&
         (!TheGame().StatisticManager().HasPrestiged() || TheGame().BattleManager().IsBossFled());
}

void PrestigeItem::OnButtonClicked() {
  if (!IsOpen(Place::Prestige))
    return ShowHint(
        Engine::Format(Texts().Get("OPENS_AT_STAGE"), Texts().Get("PRESTIGE"), StageOf(Place::Prestige)));
  prestigeScreen->Open();
}

void PrestigeItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, prestigeScreen, locked, lockedText);
}

}  // namespace Quenvale::Emberfield::UI::Tower
