#include "canvas/GridLayout.h"

#include <algorithm>
#include <cmath>

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {
const ComponentType<GridLayout> gridLayoutType;
}

void GridLayout::SetConstraint(Constraint newConstraint, int count) {
  constraint = newConstraint;
  constraintCount = std::max(1, count);
  MarkChanged();
}

void GridLayout::Describe(Fields& field) {
  LayoutGroup::Describe(field);
  ENGINE_FIELDS(field, cellSize, spacing, startCorner, startAxis, constraint, constraintCount);
  constraintCount = std::max(1, constraintCount);
}

int GridLayout::Lines(int perLine) const {
  const int count = static_cast<int>(Children().size());
  return (count + perLine - 1) / perLine;
}

int GridLayout::Fitting(Axis axis) const {
  const float step = Along(axis, cellSize) + Along(axis, spacing);
  if (step <= 0) return std::max(1, Lines(1));
  const float room = Along(axis, Object().Rect().Size()) - static_cast<float>(GetPadding().Along(axis));
  constexpr float kRounding = 0.001f;
  return std::max(1, static_cast<int>(std::floor((room + Along(axis, spacing) + kRounding) / step)));
}

int GridLayout::CellsPerLine() const {
  const bool isHorizontal = startAxis == Axis::Horizontal;
  if (constraint == Constraint::Flexible) return Fitting(startAxis);
  const bool isLineFixed = (constraint == Constraint::FixedColumns) == isHorizontal;
  return isLineFixed ? constraintCount : std::max(1, Lines(constraintCount));
}

GridLayout::Cells GridLayout::CountCells() const {
  const int perLine = CellsPerLine();
  const int lines = Lines(perLine);
  const int longest = std::min(perLine, Lines(1));
  return startAxis == Axis::Horizontal ? Cells{longest, lines} : Cells{lines, longest};
}

float GridLayout::Length(Axis axis, int cells) const {
  if (cells == 0) return 0;
  return static_cast<float>(cells) * (Along(axis, cellSize) + Along(axis, spacing)) - Along(axis, spacing);
}

Vector2 GridLayout::StartOfArea(Cells area) const {
  return {StartOffset(Axis::Horizontal, Length(Axis::Horizontal, area.columns)),
          StartOffset(Axis::Vertical, Length(Axis::Vertical, area.rows))};
}

void GridLayout::MeasureHorizontally() {
  int least = 1;
  int preferred = static_cast<int>(std::ceil(std::sqrt(static_cast<float>(Children().size()))));
  if (constraint == Constraint::FixedColumns) least = preferred = constraintCount;
  if (constraint == Constraint::FixedRows) least = preferred = Lines(constraintCount);
  const auto padding = static_cast<float>(GetPadding().Along(Axis::Horizontal));
  SetWanted(Axis::Horizontal,
            {padding + Length(Axis::Horizontal, least), padding + Length(Axis::Horizontal, preferred), -1});
}

void GridLayout::MeasureVertically() {
  int rows = constraintCount;
  if (constraint == Constraint::FixedColumns) rows = Lines(constraintCount);
  if (constraint == Constraint::Flexible) rows = Lines(Fitting(Axis::Horizontal));
  const float height = static_cast<float>(GetPadding().Along(Axis::Vertical)) + Length(Axis::Vertical, rows);
  SetWanted(Axis::Vertical, {height, height, -1});
}

// Only sets the sizes: places depend on both directions, so ArrangeVertically sets them.
void GridLayout::ArrangeHorizontally() {
  for (RectTransform* child : Children()) {
    Place(*child, Axis::Horizontal, 0, cellSize.x);
    Place(*child, Axis::Vertical, 0, cellSize.y);
  }
}

void GridLayout::ArrangeVertically() {
  const int perLine = CellsPerLine();
  const bool fromRight = startCorner == Corner::UpperRight || startCorner == Corner::LowerRight;
  const bool fromBottom = startCorner == Corner::LowerLeft || startCorner == Corner::LowerRight;
  for (std::size_t i = 0; i < Children().size(); ++i) {
    const int line = static_cast<int>(i) / perLine;
    const int place = static_cast<int>(i) % perLine;
    int column = startAxis == Axis::Horizontal ? place : line;
    int row = startAxis == Axis::Horizontal ? line : place;
    const Cells area = AreaOf(i);
    if (fromRight) column = area.columns - 1 - column;
    if (fromBottom) row = area.rows - 1 - row;

    const Vector2 start = StartOfArea(area);
    const Vector2 step = cellSize + spacing;
    Place(*Children()[i], Axis::Horizontal, start.x + step.x * static_cast<float>(column));
    Place(*Children()[i], Axis::Vertical, start.y + step.y * static_cast<float>(row));
  }
}

}  // namespace Engine
