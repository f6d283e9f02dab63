#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <limits>
#include <vector>

#include "events/Event.h"
#include "game/input/InputHandler.h"
#include "game/screens/View.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield {
namespace UI {
class BaseUpgradeItem;
}  // namespace UI

// Sets how many levels a purchase on an upgrade screen adds; "MAX" is as many as the player can pay. The
// button glows to advise another choice: at 1, if ten levels could be bought at once and no row became too
// expensive; above 1, if a row is too expensive, but wouldn't be at 1.
class MultiplierButton final : public UI::View {
 public:
  static constexpr std::int32_t kMax = std::numeric_limits<std::int32_t>::max();

  Engine::Event<std::int32_t> MultiplierChanged;

  std::int32_t CurrentMultiplier() const { return kLevelMultipliers[levelMultiplierIndex]; }

  void Add(UI::BaseUpgradeItem& row);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void UpdateView() override;

 private:
  static constexpr std::array<std::int32_t, 4> kLevelMultipliers{1, 10, 100, kMax};

  void Advance();
  void UpdateGlow();

  Engine::Ref<InputHandler> button;
  Engine::Ref<Engine::Text> text;
  Engine::Ref<Engine::SceneObject> glow;
  std::vector<Engine::Ref<UI::BaseUpgradeItem>> rows;
  std::size_t levelMultiplierIndex = 0;
};

}  // namespace Quenvale::Emberfield
