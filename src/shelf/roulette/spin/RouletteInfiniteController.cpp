#include "shelf/roulette/spin/RouletteInfiniteController.h"

#include <algorithm>
#include <cmath>

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

const Engine::ComponentType<RouletteInfiniteController> rouletteInfiniteControllerType;

// The centre of a cell, whose AnchoredPosition is its left edge.
float CenterOf(const Cell& cell) {
  const auto& rect = cell.Object().Rect();
  return rect.AnchoredPosition().x + rect.Size().x / 2;
}

}  // namespace

void RouletteInfiniteController::Inject(std::vector<Engine::Ref<Cell>> newCells) {
  cells = std::move(newCells);
  for (const auto& cell : cells) {
    auto& rect = cell->Object().Rect();
    rect.SetAnchors({0, 0.5f}, {0, 0.5f});
    rect.SetPivot({0, 0.5f});
  }
  Arrange();
}

void RouletteInfiniteController::Arrange() {
  float place = 0;
  for (const auto& cell : cells) {
    const float turns = std::round((Middle() - place - CellWidth() / 2) / Length());
    cell->Object().Rect().SetAnchoredPosition({place + turns * Length(), 0});
    place += CellWidth();
  }
}

Cell& RouletteInfiniteController::CentralCell() const {
  const auto distance = [this](const auto& cell) { return std::abs(CenterOf(*cell) - Middle()); };
  return **std::ranges::min_element(cells, {}, distance);
}

float RouletteInfiniteController::PlaceFor(const Cell& cell) const {
  return WindowWidth() / 2 - CenterOf(cell);
}

float RouletteInfiniteController::PlaceFor(const Cell& cell, float direction, float turns) const {
  const float way = std::fmod(direction * (CenterOf(cell) - Middle()) + Length(), Length());
  return Place() - direction * (way + turns * Length());
}

float RouletteInfiniteController::CellWidth() const {
  return cells.front()->Object().Rect().Size().x;
}

}  // namespace Quenvale::GameCore::Features::Roulette
