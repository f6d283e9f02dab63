#pragma once

#include <vector>

#include "events/Event.h"
#include "scene/Template.h"
#include "shelf/roulette/alerts/RouletteAlerts.h"
#include "shelf/roulette/screen/Cell.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Roulette {

// A chest on the way of the season's spins. Ready to be opened, it glows and wobbles. The large form also
// shows what is in it.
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
  Engine::Ref<Engine::Text> text;  // the spins that it takes
  Engine::Ref<Engine::Button> fullButton;
  Engine::Ref<Views::CatalogSpriteView> shadow;  // a dark copy of the picture, once it was opened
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
