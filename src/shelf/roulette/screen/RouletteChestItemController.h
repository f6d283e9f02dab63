#pragma once

#include <vector>

#include "events/Event.h"
#include "scene/Template.h"
#include "shelf/roulette/alerts/RouletteAlerts.h"
#include "shelf/roulette/screen/Cell.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Roulette {

// A chest that opens after a number of spins in the season. It glows and wobbles when it can be opened. The
// large form also shows its rewards.
class RouletteChestItemController final : public Engine::Component {
 public:
  Engine::Event<> Tapped;

  void Inject(const ProgressChestElementConfig& newChest, const CatalogSingleSprite& picture);
  void UpdateView();

  bool IsLarge() const { return static_cast<bool>(rewardsContainer); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void Wobble();

  Engine::Ref<Views::CatalogSpriteView> icon;
  Engine::Ref<Engine::Text> text;  // the spins that open the chest
  Engine::Ref<Engine::Button> fullButton;
  Engine::Ref<Views::CatalogSpriteView> shadow;  // a dark copy of the icon, for an opened chest
  Engine::Color shadowTextColor;
  Engine::Ref<Engine::SceneObject> glow;
  Engine::OptionalRef<Engine::SceneObject> rewardsContainer;  // only in the large form
  Engine::Template cellTemplate;
  float animationTime = 1;

  ProgressChestElementConfig chest;
  std::vector<Engine::Ref<Cell>> cells;
  bool isWobbling = false;
};

}  // namespace Quenvale::GameCore::Features::Roulette
