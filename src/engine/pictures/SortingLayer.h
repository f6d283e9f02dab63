#pragma once

#include <compare>
#include <string>
#include <string_view>
#include <vector>

#include "data/Fields.h"

namespace Engine {

// Groups what the world draws: a whole layer comes before the next. "sorting_layers.json" of the assets lists
// their names from back to front; what names none is on the layer "Default".
struct SortingLayer {
  int number = 0;  // seen from the layer "Default"

  // Throws if there is none of that name.
  static SortingLayer FromName(std::string_view name);
  std::string Name() const;
  auto operator<=>(const SortingLayer&) const = default;
};
void DescribeValue(Field& field, SortingLayer& layer);

class SortingLayers {
 public:
  SortingLayers();

 private:
  friend struct SortingLayer;
  std::vector<std::string> names{"Default"};
  int defaultIndex = 0;
};

}  // namespace Engine
