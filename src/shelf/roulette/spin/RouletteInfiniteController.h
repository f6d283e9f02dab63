#pragma once

#include <vector>

#include "shelf/roulette/screen/Cell.h"
#include "widgets/ScrollView.h"

namespace Quenvale::GameCore::Features::Roulette {

// The strip: it has no end, since each cell stands where it is nearest to the middle of the window. All cells
// are equally wide, and together at least two of them wider than the window.
class RouletteInfiniteController final : public Engine::Component {
 public:
  void Inject(std::vector<Engine::Ref<Cell>> newCells);
  const std::vector<Engine::Ref<Cell>>& Cells() const { return cells; }

  Cell& CentralCell() const;
  // Where the content has to be for the cell to stand in the middle of the window; with a direction, after so
  // many whole turns that way. To the right (1) the player sees what comes from the right.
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
  float Middle() const { return WindowWidth() / 2 - Place(); }  // of the window, on the content

  Engine::Ref<Engine::ScrollView> scrollRect;
  std::vector<Engine::Ref<Cell>> cells;
};

}  // namespace Quenvale::GameCore::Features::Roulette
