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
  std::filesystem::path drawing;  // the SVG file, which says more about it; or none
  Picture picture;                // at the scale of the atlas
};

// Packs sprites into one picture, or several if they need more than the largest that every device can show,
// and writes these beside a JSON file that tells where each sprite stands:
//
//   { "scale": 3, "pages": ["icons@x3.pixels"],
//     "sprites": [{ "address": "icons/lock", "page": 0, "rectangle": [left, top, width, height],
//                   "size": [width, height], "border": [left, bottom, right, top], "pivot": [x, y] }] }
//
// The rectangle is in pixels of the page from its top left; size and border are in units of the SVG file; the
// pivot is a share of the size, from the bottom left. Gives the files written.
std::vector<std::filesystem::path> BuildAtlas(std::vector<Sprite> sprites, int scale,
                                              const std::filesystem::path& jsonFile);

}  // namespace Workshop
