#include "game/screens/forge/ArtefactInfoPanel.h"

#include "game/model/artefacts/ArtefactsManager.h"
#include "game/model/tower/Strength.h"
#include "game/screens/forge/ArtefactBonus.h"
#include "game/screens/upgrades/DamageText.h"
#include "game/screens/upgrades/FromTo.h"
#include "game/screens/widgets/ModalScreen.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Forge {
namespace {

const Engine::ComponentType<ArtefactInfoPanel> artefactInfoPanelType;

}  // namespace

void ArtefactInfoPanel::OnCreated() {
  okButton->Clicked().Add(*this, [this](auto&) { Object().Get<ModalScreen>().Close(); });
  upgradeButton->Clicked().Add(*this, [this](auto&) {
    TheGame().ArtefactsManager().UpgradeArtefact(shownUnit, shownSlot);
    UpdateView();
  });
}

void ArtefactInfoPanel::Show(std::int32_t unitSlotId, std::int32_t slotId) {
  shownUnit = unitSlotId;
  shownSlot = slotId;
  Object().SetActive(true);
  UpdateView();
}

void ArtefactInfoPanel::UpdateView() {
  auto& artefacts = TheGame().ArtefactsManager();
  const Model::ArtefactData& data = artefacts.GetData(shownUnit, shownSlot);
  const Model::ArtefactSaveData* owned = artefacts.Get(shownUnit, shownSlot);
  for (const auto& each : shownIfOwned) each->SetActive(owned);
  missing->SetActive(!owned);
  const Model::ArtefactSaveData artefact = owned ? *owned : Model::ArtefactSaveData();
  icon->SetSprite(data.icon);
  title->SetText(InCapitals("Artefacts/" + data.titleKey));
  hero->SetText(Texts().Get(HeroKey(shownUnit)));

  const double needed = artefacts.GetMaxAmount(artefact.Level);
  const bool isFull = artefact.Amount >= needed;
  amount.UpdateSliderView(needed, artefact.Amount);
  fullSlider->SetActive(isFull);
  upgradeButton->Object().SetActive(isFull);
  okButton->Object().SetActive(!isFull);

  const auto withNext = [&](auto textAtLevel) {
    const std::string now = textAtLevel(artefact.Level);
    return isFull ? FromTo(now, textAtLevel(artefact.Level + 1)) : now;
  };
  bonus->SetText(withNext([&](float at) { return ArtefactBonus(data, at); }));
  level->SetText(withNext([](float at) { return Engine::NumberText(at); }));
  ShowDamage(isFull ? data.additionalMultiplier : 0);
}

void ArtefactInfoPanel::ShowDamage(double moreShare) {
  const auto& tower = TheGame().TowerManager();
  const Model::TowerUnitSaveData& unit = tower.GetUnit(shownUnit);
  ofHero->SetActive(unit.Level > 0 && TheGame().ArtefactsManager().Get(shownUnit, shownSlot));
  const double now =
      ShownDamage(tower.CalculateUnitDamage(unit, 0) / tower.GetUnitData(unit.Id).attackCooldown);
  const double gain = Model::Strength().GainOfHero(unit, moreShare);
  damage->SetText(FromTo(now, now * (1 + gain), '/' + InCapitals("SEC")));
}

void ArtefactInfoPanel::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, okButton, upgradeButton, icon, title, amount, fullSlider, hero, bonus, level, ofHero,
                damage, shownIfOwned, missing);
}

}  // namespace Quenvale::Emberfield::UI::Forge
