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
  struct Goods {
    Engine::SpriteHandle picture;
    std::string name;
  };
  // If the player agrees, the panel takes the crystals, and `onConfirmed` gives him the goods. `spentOn` is
  // an AnalyticsKey.
  void Show(const Goods& goods, double priceValue, std::string spentOn, GameCore::Block<> onConfirmed);
  // Like Show, but `onConfirmed` also takes the crystals.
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
  std::optional<std::string> purpose;  // empty if `confirmed` takes the crystals
  GameCore::Block<> confirmed;
};

}  // namespace Quenvale::Emberfield::UI::Forge
