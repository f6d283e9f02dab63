#pragma once

#include <array>
#include <filesystem>
#include <string>
#include <vector>

#include "Picture.h"

namespace Workshop {

// A picture that goes into an atlas.
struct Sprite {
  std::string address;            // "icons/lock"
  std::filesystem::path drawing;  // the SVG file, see RootAttributes; may be empty
  Picture picture;                // at the scale of the atlas
};

// Packs sprites into a picture, or into several if one would be too large for some devices. Writes them
// beside a JSON file that tells where each sprite is:
//
//   { "scale": 3, "pages": ["icons@x3.pixels"],
//     "sprites": [{ "address": "icons/lock", "page": 0, "rectangle": [left, top, width, height],
//                   "size": [width, height], "border": [left, bottom, right, top], "pivot": [x, y] }] }
//
// The rectangle is in pixels of the page from its top left; size and border are in units of the SVG file; the
// pivot is a share of the size, from the bottom left. Returns the written files.
std::vector<std::filesystem::path> BuildAtlas(std::vector<Sprite> sprites, int scale,
                                              const std::filesystem::path& jsonFile);

}  // namespace Workshop
