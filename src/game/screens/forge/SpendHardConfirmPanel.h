#pragma once

#include <string>

#include "core/results/Callbacks.h"
#include "game/battle/input/InputHandler.h"
#include "scene/Component.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Forge {

// Asks before crystals are spent.
class SpendHardConfirmPanel final : public Engine::Component {
 public:
  // The panel takes the crystals; onConfirmed gives what they are for. The purpose is one of AnalyticsKey.
  void Show(double priceValue, std::string spentOn, GameCore::Block<> onConfirmed);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, spendButton, price); }

 protected:
  void OnCreated() override;

 private:
  void Spend();

  Engine::Ref<InputHandler> spendButton;
  Engine::Ref<Engine::Text> price;
  double value = 0;
  std::string purpose;
  GameCore::Block<> confirmed;
};

}  // namespace Quenvale::Emberfield::UI::Forge
