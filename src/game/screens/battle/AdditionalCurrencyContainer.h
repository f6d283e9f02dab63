#pragma once

#include <optional>

#include "game/model/currency/CurrencyType.h"
#include "game/screens/widgets/SmoothCountText.h"
#include "motion/Motion.h"
#include "widgets/Image.h"

namespace Quenvale::Emberfield::Model {
class CurrenciesViewConfig;
class CurrencyManager;
}  // namespace Quenvale::Emberfield::Model

namespace Quenvale::Emberfield::UI::Battle {

// Slides in when the player gets or spends any currency but gold, the first few times with its name.
class AdditionalCurrencyContainer final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  void OnCurrencyChanged(Model::CurrencyType type);
  void ShowName();
  void Slide();
  void Count(Model::CurrencyType type);

  Engine::Ref<Engine::SceneObject> anchor;
  Engine::Ref<Engine::Image> currencyIcon;
  Engine::Ref<Engine::Text> currencyText;
  Engine::Ref<Engine::Text> currencyName;
  const Model::CurrenciesViewConfig* viewConfig = nullptr;
  Model::CurrencyManager* currencyManager = nullptr;
  std::optional<Utils::SmoothCountText> smoothCountText;
  Engine::Motion moveSequence;
  Model::CurrencyType shownType{};
};

}  // namespace Quenvale::Emberfield::UI::Battle
