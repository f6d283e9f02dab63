#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "data/Json.h"

namespace Engine {

// Files of the asset folder, by their path below it. Errors name the file.
std::filesystem::path AssetPath(std::string_view path);
bool AssetExists(std::string_view path);
std::string ReadAsset(std::string_view path);
Json ReadJsonAsset(std::string_view path);
// Everything below a folder with that ending, without folder and ending: "icons/lock" of "templates" and
// ".json".
std::vector<std::string> ListAssets(std::string_view folder, std::string_view ending);

}  // namespace Engine
