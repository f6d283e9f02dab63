#include "game/screens/widgets/MultiplierButton.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield {
namespace {

const Engine::ComponentType<MultiplierButton> multiplierButtonType;

}  // namespace

void MultiplierButton::OnCreated() {
  button->Clicked().Add(*this, [this](auto&) { Advance(); });
  UpdateView();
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
}

void MultiplierButton::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, text);
}

}  // namespace Quenvale::Emberfield
