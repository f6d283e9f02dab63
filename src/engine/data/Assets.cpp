/*
 * Finds, reads and lists files of the asset folder. Every function goes through AssetPath, which
 * asks the current application's options on each call. A missing file makes ReadAsset throw, while
 * a missing folder gives ListAssets an empty result.
 */
#include "data/Assets.h"

#include <algorithm>
#include <stdexcept>

#include "application/Application.h"
#include "data/Files.h"

namespace Engine {

std::filesystem::path AssetPath(std::string_view path) {
  return Application::Current().GetOptions().assetFolder / std::filesystem::path(path);
}

bool AssetExists(std::string_view path) {
  return std::filesystem::is_regular_file(AssetPath(path));
}

std::string ReadAsset(std::string_view path) {
  if (auto content = TryReadFile(AssetPath(path))) return *std::move(content);
  throw std::runtime_error("There is no asset " + std::string(path));
}

Json ReadJsonAsset(std::string_view path) {
  const std::string text = ReadAsset(path);
  try {
    return Json::Parse(text);
  } catch (const JsonError& error) {
    // The parser only sees text, so the path is added here. Callers get a std::runtime_error for
    // missing and for malformed files.
    throw std::runtime_error(std::string(path) + ": " + error.what());
  }
}

std::vector<std::string> ListAssets(std::string_view folder, std::string_view ending) {
  std::vector<std::string> found;
  const auto top = AssetPath(folder);
  if (!std::filesystem::is_directory(top)) return found;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(top)) {
    // The generic form has forward slashes on all platforms, so names stay the same.
    std::string path = entry.path().lexically_relative(top).generic_string();
    if (!entry.is_regular_file() || !path.ends_with(ending)) continue;
    path.resize(path.size() - ending.size());
    found.push_back(std::move(path));
  }
  // Directory iteration has no fixed order; sorting makes the result repeatable.
  std::sort(found.begin(), found.end());
  return found;
}

}  // namespace Engine
