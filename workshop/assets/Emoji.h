#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "Atlas.h"

namespace Workshop {

// Takes the pictures of emoji out of a font that holds each as a PNG, and makes them that large, in pixels.
// The list is the settings file of the game's emoji, which names them by their code points, as "1f336-fe0f".
std::vector<Sprite> DrawEmoji(const std::filesystem::path& list, const std::filesystem::path& font,
                              const std::string& atlas, int width, int height);

}  // namespace Workshop
