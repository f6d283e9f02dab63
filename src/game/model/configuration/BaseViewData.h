#pragma once

#include <string>

#include "game/model/configuration/AssetReferences.h"

namespace Quenvale::Emberfield::Model {

// The skeleton and the skin of an animated figure.
struct BaseViewData {
  SkeletonReference skeletonAsset;
  std::string skin;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, skeletonAsset, skin); }
};

}  // namespace Quenvale::Emberfield::Model
