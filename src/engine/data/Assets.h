#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "data/Json.h"

namespace Engine {

// Files of the asset folder, by their path inside it. Errors name the file.
std::filesystem::path AssetPath(std::string_view path);
bool AssetExists(std::string_view path);
std::string ReadAsset(std::string_view path);
Json ReadJsonAsset(std::string_view path);
// Finds files such as "templates/icons/lock.json" and returns "icons/lock", without `folder` and `ending`.
std::vector<std::string> ListAssets(std::string_view folder, std::string_view ending);

}  // namespace Engine
