#include "libs/ui/CustomGridLayoutGroup.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {
const Engine::ComponentType<CustomGridLayoutGroup> type;
}

Engine::Vector2 CustomGridLayoutGroup::StartFor(std::size_t child) const {
  const int perLine = CellsPerLine();
  const int last = static_cast<int>(Children().size()) - 1;
  Cells area = CountCells();
  if (static_cast<int>(child) / perLine == last / perLine) {
    (StartAxis() == Engine::Axis::Horizontal ? area.columns : area.rows) = last % perLine + 1;
  }
  return StartOfArea(area);
}

}  // namespace Quenvale::GameCore
