#include "shelf/roulette/screen/RouletteTopRewardsController.h"

#include "scene/ComponentType.h"
#include "shelf/roulette/RouletteFeature.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

const Engine::ComponentType<RouletteTopRewardsController> rouletteTopRewardsControllerType;

}  // namespace

// Only the game's views know the top prizes, so every prize gets a cell at first.
void RouletteTopRewardsController::OnCreated() {
  for (const auto& item : TheRoulette().Items()) {
    auto& cell = cellTemplate.Create(*cellsContainer).Get<Cell>();
    cell.Inject(item, true);
    if (cell.IsTopPrize()) {
      cells.emplace_back(cell);
    } else {
      Engine::Destroy(cell.Object());
    }
  }
}

void RouletteTopRewardsController::UpdateView() {
  for (const auto& cell : cells) cell->UpdateView();
}

}  // namespace Quenvale::GameCore::Features::Roulette
