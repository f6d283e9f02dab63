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

// Switches how many levels one purchase on an upgrade screen adds. As long as that is one, it glows while the
// player could press one of the rows ten times, and would not lose sight of another by that. Later it glows
// while a row asks for too many levels: so whoever presses what glows ends at "MAX", where each asks for what
// he can pay.
class MultiplierButton final : public UI::View {
 public:
  // Stands for as many as the player can pay.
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
