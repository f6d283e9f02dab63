#pragma once

#include <cstdint>
#include <vector>

#include "events/Event.h"
#include "shelf/roulette/screen/RouletteChestItemController.h"
#include "widgets/ScrollView.h"
#include "widgets/Slider.h"

namespace Quenvale::GameCore::Features::Roulette {

struct ChestView {
  std::int32_t Rarity = 0;
  CatalogSingleSprite Chest;

  void Describe(Engine::Fields& field) {
    field("rarity", Rarity);
    field("chest", Chest);
  }
};

// Shows the season's spins and chests. Hidden in the default season, which has no chests.
class RouletteProgressController final : public Engine::Component {
 public:
  Engine::Event<bool> OpensChests;  // true when the dialog that opens chests appears, false when it closes

  void UpdateProgress();  // moves the slider to the current number of spins

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void CreateChests();
  void UpdateChests();
  void OpenChests();

  Engine::Ref<Engine::SceneObject> track;
  Engine::Ref<Engine::Slider> slider;
  Engine::Ref<Engine::SceneObject> chestsContainer;
  Engine::Template chestItemTemplate;
  std::vector<ChestView> chestsView;
  Engine::OptionalRef<Engine::Button> progressButton;
  Engine::OptionalRef<Engine::Text> progress;
  Engine::OptionalRef<Engine::ScrollView> scrollRect;
  float updateProgressDelay = 0.5f;
  float animationTime = 1;

  std::vector<Engine::Ref<RouletteChestItemController>> chestItems;
};

}  // namespace Quenvale::GameCore::Features::Roulette
