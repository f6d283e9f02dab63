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
  // At the scale asked for, or the nearest that was built, a larger one first. None if there is no such
  // atlas.
  static std::shared_ptr<const Atlas> Read(std::string_view name, int scale);
  // From what such a file says, wherever it stands; the pages stand beside it.
  static std::shared_ptr<const Atlas> Make(const Json& description, const std::filesystem::path& file);

  const Sprite* Find(std::string_view address) const;
  const std::vector<Sprite>& Sprites() const { return sprites; }

 private:
  std::vector<Sprite> sprites;  // by address
};

}  // namespace Engine
