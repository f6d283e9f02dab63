#pragma once

#include <optional>

#include "game/model/currency/CurrencyType.h"
#include "game/screens/widgets/SmoothCountText.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield::Model {
class CurrencyManager;
}

namespace Quenvale::Emberfield::UI::Battle {

// The player's gold. A new amount is counted to when the coins have arrived.
class CurrenciesContainerNN final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, goldText); }

 protected:
  void OnStart() override;

 private:
  void OnCurrencyChanged(Model::CurrencyType type);

  Engine::Ref<Engine::Text> goldText;
  Model::CurrencyManager* currencyManager = nullptr;
  std::optional<Utils::SmoothCountText> smoothCountText;
};

}  // namespace Quenvale::Emberfield::UI::Battle
