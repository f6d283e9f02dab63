#include "libs/ui/CustomGridLayoutGroup.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {
const Engine::ComponentType<CustomGridLayoutGroup> customGridLayoutGroupType;
}

auto CustomGridLayoutGroup::AreaOf(std::size_t child) const -> Cells {
  const int perLine = CellsPerLine();
  const int last = static_cast<int>(Children().size()) - 1;
  Cells area = CountCells();
  if (static_cast<int>(child) / perLine == last / perLine) {
    (StartAxis() == Engine::Axis::Horizontal ? area.columns : area.rows) = last % perLine + 1;
  }
  return area;
}

}  // namespace Quenvale::GameCore
