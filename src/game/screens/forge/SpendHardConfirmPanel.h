#pragma once

#include <optional>
#include <string>

#include "core/results/Callbacks.h"
#include "game/input/InputHandler.h"
#include "game/screens/store/PriceView.h"
#include "scene/Component.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Forge {

// Asks before crystals are spent.
class SpendHardConfirmPanel final : public Engine::Component {
 public:
  // What they would buy, as the player sees it.
  struct Goods {
    Engine::SpriteHandle picture;
    std::string name;
  };
  // The panel takes the crystals; onConfirmed gives what they are for. The purpose is one of AnalyticsKey.
  void Show(const Goods& goods, double priceValue, std::string spentOn, GameCore::Block<> onConfirmed);
  // onConfirmed takes the crystals itself.
  void Ask(const Goods& goods, double priceValue, GameCore::Block<> onConfirmed);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, spendButton, picture, name, price); }

 protected:
  void OnCreated() override;

 private:
  void Spend();
  bool TakeCrystals() const;

  Engine::Ref<InputHandler> spendButton;
  Engine::Ref<Engine::Image> picture;
  Engine::Ref<Engine::Text> name;
  Engine::Ref<Store::PriceView> price;
  double value = 0;
  std::optional<std::string> purpose;  // none if onConfirmed takes the crystals
  double askedAt = 0;                  // in real time
  GameCore::Block<> confirmed;
};

}  // namespace Quenvale::Emberfield::UI::Forge
