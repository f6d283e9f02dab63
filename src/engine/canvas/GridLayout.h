#pragma once

#include "canvas/LayoutGroup.h"

namespace Engine {

// Children in cells of one size, line by line.
class GridLayout : public LayoutGroup {
 public:
  enum class Corner { UpperLeft, UpperRight, LowerLeft, LowerRight };
  // Flexible: as many as fit.
  enum class Constraint { Flexible, FixedColumns, FixedRows };

  Vector2 CellSize() const { return cellSize; }
  void SetCellSize(Vector2 size);
  Vector2 Spacing() const { return spacing; }
  void SetSpacing(Vector2 newSpacing);
  void SetConstraint(Constraint newConstraint, int count);

  void Describe(Fields& field) override;

 protected:
  struct Cells {
    int columns = 0;
    int rows = 0;
  };

  // How many cells there are and, along the start axis, in each line.
  Cells CountCells() const;
  int CellsPerLine() const;
  Axis StartAxis() const { return startAxis; }
  // Where an area of so many cells starts, by padding and alignment.
  Vector2 StartOfArea(Cells area) const;
  // From where the cell of a child is counted: for all alike, the start of the whole grid.
  virtual Vector2 StartFor(std::size_t child) const { return StartOfArea(CountCells()); }

  void MeasureHorizontally() override;
  void MeasureVertically() override;
  void ArrangeHorizontally() override;
  void ArrangeVertically() override;

 private:
  int Fitting(Axis axis) const;
  int Lines(int perLine) const;  // that the children fill
  float Length(Axis axis, int cells) const;

  Vector2 cellSize{100, 100};
  Vector2 spacing;
  Corner startCorner = Corner::UpperLeft;
  Axis startAxis = Axis::Horizontal;
  Constraint constraint = Constraint::Flexible;
  int constraintCount = 2;
};
ENGINE_NAMES(GridLayout::Corner, UpperLeft, UpperRight, LowerLeft, LowerRight)
ENGINE_NAMES(GridLayout::Constraint, Flexible, FixedColumns, FixedRows)

}  // namespace Engine
