#pragma once

#include <vector>

#include "shelf/roulette/screen/Cell.h"
#include "widgets/ScrollView.h"

namespace Quenvale::GameCore::Features::Roulette {

// An endless strip: cells that scroll out on one side come in again on the other. All cells must be equally
// wide, and together at least two cells wider than the window.
class RouletteInfiniteController final : public Engine::Component {
 public:
  void Inject(std::vector<Engine::Ref<Cell>> newCells);
  const std::vector<Engine::Ref<Cell>>& Cells() const { return cells; }

  Cell& CentralCell() const;
  // The position of the content that shows the cell in the middle of the window, after the given number of
  // whole turns. With the direction 1, new cells come in from the right, with -1 from the left.
  float PlaceFor(const Cell& cell) const;
  float PlaceFor(const Cell& cell, float direction, float turns) const;
  float CellWidth() const;
  float WindowWidth() const { return scrollRect->Viewport().Size().x; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, scrollRect); }

 private:
  void OnLateFrame() override { Arrange(); }
  void Arrange();
  float Length() const { return CellWidth() * static_cast<float>(cells.size()); }
  float Place() const { return scrollRect->Content().AnchoredPosition().x; }
  float Middle() const { return WindowWidth() / 2 - Place(); }  // the window's middle on the content

  Engine::Ref<Engine::ScrollView> scrollRect;
  std::vector<Engine::Ref<Cell>> cells;
};

}  // namespace Quenvale::GameCore::Features::Roulette
