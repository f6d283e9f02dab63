#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "data/Json.h"
#include "pictures/Sprite.h"

namespace Engine {

// The sprites that the build packed together at one scale: "pictures/NAME@x3.json" of the assets.
class Atlas {
 public:
  // Reads the atlas in this scale, else in the next larger, else in the next smaller one. Null if there is
  // none.
  static std::shared_ptr<const Atlas> Read(std::string_view name, int scale);
  // Makes an atlas from the content of its file, which need not be an asset. The pages lie beside it.
  static std::shared_ptr<const Atlas> Make(const Json& description, const std::filesystem::path& file);

  const Sprite* Find(std::string_view address) const;
  const std::vector<Sprite>& Sprites() const { return sprites; }

 private:
  std::vector<Sprite> sprites;  // sorted by address
};

}  // namespace Engine
