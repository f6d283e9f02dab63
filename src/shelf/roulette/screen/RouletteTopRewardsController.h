#pragma once

#include <vector>

#include "scene/Template.h"
#include "shelf/roulette/screen/Cell.h"

namespace Quenvale::GameCore::Features::Roulette {

// The best prizes of the season, side by side.
class RouletteTopRewardsController final : public Engine::Component {
 public:
  void UpdateView();  // call it when something was won

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, cellsContainer, cellTemplate); }

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<Engine::SceneObject> cellsContainer;
  Engine::Template cellTemplate;
  std::vector<Engine::Ref<Cell>> cells;
};

}  // namespace Quenvale::GameCore::Features::Roulette
