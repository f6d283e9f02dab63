#pragma once

#include <string>

#include "game/model/configuration/AssetReferences.h"

namespace Quenvale::Emberfield::Model {

// The base of what is shown as an animated character.
struct BaseViewData {
  SkeletonReference skeletonAsset;
  std::string skin;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, skeletonAsset, skin); }
};

}  // namespace Quenvale::Emberfield::Model
