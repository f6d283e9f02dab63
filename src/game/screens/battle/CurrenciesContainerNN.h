#pragma once

#include <optional>

#include "game/screens/widgets/SmoothCountText.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield::UI::Battle {

// The player's gold. What he earns is counted when its coins have arrived, and what his heroes earned while
// he was away when he has taken it; what he spends is gone at once.
class CurrenciesContainerNN final : public Engine::Component {
 public:
  // Another counter on the screen, which says the same at any time.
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
  double flying = 0;  // the part of it whose coins are on their way
  std::optional<Utils::SmoothCountText> smoothCountText;
};

}  // namespace Quenvale::Emberfield::UI::Battle
