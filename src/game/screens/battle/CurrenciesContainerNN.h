#pragma once

#include <optional>

#include "game/model/currency/CurrencyType.h"
#include "game/screens/widgets/SmoothCountText.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield::Model {
class CurrencyManager;
}

namespace Quenvale::Emberfield::UI::Battle {

// The player's gold. What he earns is counted when its coins have arrived; what he spends is gone at once.
class CurrenciesContainerNN final : public Engine::Component {
 public:
  // Another counter on the screen, which says the same at any time.
  void ShowAlsoIn(Engine::Text& other) { smoothCountText->ShowAlsoIn(other); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, goldText); }

 protected:
  void OnStart() override;

 private:
  void OnCurrencyChanged(Model::CurrencyType type);
  void ShowGold(bool force);

  Engine::Ref<Engine::Text> goldText;
  Model::CurrencyManager* currencyManager = nullptr;
  double flying = 0;  // gold whose coins are on their way
  std::optional<Utils::SmoothCountText> smoothCountText;
};

}  // namespace Quenvale::Emberfield::UI::Battle
