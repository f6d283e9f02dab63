#pragma once

#include <optional>

#include "game/screens/widgets/SmoothCountText.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield::UI::Battle {

// Shows the player's gold. Earned gold is added when its coins arrive, and the gold of an absence when the
// player has taken it. Spent gold disappears at once.
class CurrenciesContainerNN final : public Engine::Component {
 public:
  void ShowAlsoIn(Engine::Text& other) { smoothCountText->ShowAlsoIn(other); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, goldText); }

 protected:
  void OnStart() override;

 private:
  double TakenGold() const;
  void FollowGold();
  void ShowGold(bool force);

  Engine::Ref<Engine::Text> goldText;
  double gold = 0;
  double flying = 0;  // the part of `gold` whose coins are still flying
  std::optional<Utils::SmoothCountText> smoothCountText;
};

}  // namespace Quenvale::Emberfield::UI::Battle
