#pragma once

#include <memory>
#include <string>
#include <variant>

#include "data/Names.h"
#include "pictures/SpriteHandle.h"

namespace Quenvale::Bundler {

struct TextAsset {
  std::string name;
  std::string text;
};

// Empty if there is no such asset.
using BundleAsset = std::variant<std::monostate, Engine::SpriteHandle, std::shared_ptr<const TextAsset>>;

enum class AssetType { Any, Sprite, Text };
ENGINE_NAMES(AssetType, Any, Sprite, Text)

template <class T>
inline constexpr AssetType kAssetTypeOf = AssetType::Any;
template <>
inline constexpr AssetType kAssetTypeOf<Engine::Sprite> = AssetType::Sprite;
template <>
inline constexpr AssetType kAssetTypeOf<TextAsset> = AssetType::Text;

// Null if the asset isn't a T.
template <class T>
std::shared_ptr<const T> AssetAs(const BundleAsset& asset) {
  const auto* held = std::get_if<std::shared_ptr<const T>>(&asset);
  return held ? *held : nullptr;
}

}  // namespace Quenvale::Bundler
