#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "Atlas.h"

namespace Workshop {

// Takes the pictures of emoji out of a font that holds each as a PNG, and scales them to this size in pixels.
// `list` is the settings file of the game's emoji, with names such as "1f336-fe0f", their code points.
std::vector<Sprite> DrawEmoji(const std::filesystem::path& list, const std::filesystem::path& font,
                              const std::string& atlas, int width, int height);

}  // namespace Workshop
