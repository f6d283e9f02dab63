#include "game/screens/widgets/MultiplierButton.h"

#include <algorithm>

#include "game/model/currency/CurrencyManager.h"
#include "game/screens/upgrades/BaseUpgradeItem.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield {
namespace {

const Engine::ComponentType<MultiplierButton> multiplierButtonType;

}  // namespace

void MultiplierButton::OnCreated() {
  button->Clicked().Add(*this, [this](auto&) { Advance(); });
  TheGame().CurrencyManager().CurrencyAmountChanged.Add(*this, [this](auto) { UpdateGlow(); });
  UpdateView();
}

void MultiplierButton::Add(UI::BaseUpgradeItem& row) {
  rows.emplace_back(row);
  UpdateGlow();
}

void MultiplierButton::Advance() {
  levelMultiplierIndex = (levelMultiplierIndex + 1) % kLevelMultipliers.size();
  MultiplierChanged.Raise(CurrentMultiplier());
  UpdateView();
}

void MultiplierButton::UpdateView() {
  const bool isMax = CurrentMultiplier() == kMax;
  text->SetText(InCapitals("ADD") + ' ' +
                (isMax ? InCapitals("MAX") : 'x' + std::to_string(CurrentMultiplier())));
  UpdateGlow();
}

void MultiplierButton::UpdateGlow() {
  const auto [one, many] = std::pair(kLevelMultipliers[0], kLevelMultipliers[1]);
  glow->SetActive(CurrentMultiplier() == one && std::ranges::any_of(rows, [many](const auto& row) {
                    return row && row->CanBePressed(many);
                  }));
}

void MultiplierButton::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, text, glow);
}

}  // namespace Quenvale::Emberfield
