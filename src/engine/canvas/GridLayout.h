#pragma once

#include "canvas/LayoutGroup.h"

namespace Engine {

// Children in cells of one size, line by line.
class GridLayout : public LayoutGroup {
 public:
  enum class Corner { UpperLeft, UpperRight, LowerLeft, LowerRight };
  // Flexible: as many as fit.
  enum class Constraint { Flexible, FixedColumns, FixedRows };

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
  // The cells among which a child has its place, and which are aligned together: for all alike, the whole
  // grid.
  virtual Cells AreaOf(std::size_t child) const { return CountCells(); }

  void MeasureHorizontally() override;
  void MeasureVertically() override;
  void ArrangeHorizontally() override;
  void ArrangeVertically() override;

 private:
  // By padding and alignment.
  Vector2 StartOfArea(Cells area) const;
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
