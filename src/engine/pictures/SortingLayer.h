#pragma once

#include <compare>
#include <string>
#include <string_view>
#include <vector>

#include "data/Fields.h"

namespace Engine {

// A group of graphics in the world: a whole layer is drawn before the next one. "sorting_layers.json" in the
// assets lists the layers from back to front. Graphics without a layer are on "Default".
struct SortingLayer {
  int number = 0;  // counted from "Default", which is 0

  // Throws if there is no layer of that name.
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
