#include "data/Assets.h"

#include <algorithm>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "application/Application.h"

namespace Engine {

std::filesystem::path AssetPath(std::string_view path) {
  return Application::Current().GetOptions().assetFolder / std::filesystem::path(path);
}

bool AssetExists(std::string_view path) {
  return std::filesystem::is_regular_file(AssetPath(path));
}

std::string ReadAsset(std::string_view path) {
  std::ifstream file(AssetPath(path), std::ios::binary);
  if (!file) throw std::runtime_error("There is no asset " + std::string(path));
  std::ostringstream content;
  content << file.rdbuf();
  return std::move(content).str();
}

Json ReadJsonAsset(std::string_view path) {
  const std::string text = ReadAsset(path);
  try {
    return Json::Parse(text);
  } catch (const JsonError& error) {
    throw std::runtime_error(std::string(path) + ": " + error.what());
  }
}

std::vector<std::string> ListAssets(std::string_view folder, std::string_view ending) {
  std::vector<std::string> found;
  const auto top = AssetPath(folder);
  if (!std::filesystem::is_directory(top)) return found;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(top)) {
    std::string path = entry.path().lexically_relative(top).generic_string();
    if (!entry.is_regular_file() || !path.ends_with(ending)) continue;
    path.resize(path.size() - ending.size());
    found.push_back(std::move(path));
  }
  std::sort(found.begin(), found.end());
  return found;
}

}  // namespace Engine
