#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "data/Fields.h"
#include "navigation/bundles/BundleLoadInfo.h"

namespace Quenvale::Clans {

enum class StickerType : std::int32_t {
  Buyable = 0,
  Hided = 1,  // not listed for players who lack it
};

// A sticker as its pack describes it.
struct StickerConfig {
  std::string Id;
  std::int64_t Price = 0;   // in hard currency
  std::string PicturePath;  // in the pack
  Clans::StickerType StickerType = StickerType::Buyable;

  void Describe(Engine::Fields& field) {
    field("id", Id);
    field("price", Price, Engine::AtLeast(0));
    field("picture_path_key", PicturePath);
    field("sticker_type", StickerType);
  }
};

// The file config.json of a pack.
struct StickerPackConfig {
  std::string Id;
  std::vector<StickerConfig> Stickers;

  void Describe(Engine::Fields& field) {
    field("id", Id);
    field("stickers", Stickers);
  }
};

struct StickerData {
  std::string Id;
  std::int64_t Price = 0;
  Engine::SpriteHandle Picture;
  Clans::StickerType StickerType = StickerType::Buyable;
};

struct StickerPack {
  std::string Id;
  std::vector<StickerData> Stickers;  // in the order of the file

  // Empty if the bundle is not a valid pack, which is logged.
  static std::optional<StickerPack> Parse(const Bundler::BundleLoadInfo& loadInfo);
};

}  // namespace Quenvale::Clans
