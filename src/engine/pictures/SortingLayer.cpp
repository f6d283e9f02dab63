#include "pictures/SortingLayer.h"

#include <algorithm>
#include <stdexcept>

#include "application/Application.h"
#include "data/Assets.h"

namespace Engine {
namespace {

constexpr std::string_view kFile = "sorting_layers.json";

}  // namespace

SortingLayers::SortingLayers() {
  if (!AssetExists(kFile)) return;
  ReadStrictly(ReadJsonAsset(kFile), names, std::string(kFile));
  const auto found = std::find(names.begin(), names.end(), "Default");
  if (found == names.end()) throw std::runtime_error(std::string(kFile) + ": needs a layer \"Default\"");
  defaultIndex = static_cast<int>(found - names.begin());
}

SortingLayer SortingLayer::FromName(std::string_view name) {
  const SortingLayers& layers = The<SortingLayers>();
  const auto found = std::find(layers.names.begin(), layers.names.end(), name);
  if (found == layers.names.end())
    throw std::runtime_error("There is no sorting layer \"" + std::string(name) + "\"");
  return {static_cast<int>(found - layers.names.begin()) - layers.defaultIndex};
}

std::string SortingLayer::Name() const {
  const SortingLayers& layers = The<SortingLayers>();
  return layers.names.at(static_cast<std::size_t>(number + layers.defaultIndex));
}

void DescribeValue(Field& field, SortingLayer& layer) {
  if (!field.IsReading()) return field.Write(layer.Name());
  if (!field.Given().IsString()) return field.AddWrongKind("the name of a sorting layer");
  try {
    layer = SortingLayer::FromName(field.Given().ToString());
  } catch (const std::exception& error) {
    field.AddProblem(error.what());
  }
}

}  // namespace Engine
