#include "navigation/bundles/BundleFileProxy.h"

#include <algorithm>

#include "application/Log.h"
#include "data/Files.h"
#include "data/Json.h"
#include "pictures/Atlas.h"
#include "pictures/Sprite.h"
#include "text/Unicode.h"

namespace Quenvale::Bundler {
namespace {

namespace fs = std::filesystem;

bool BelongsToAtlas(const fs::path& file) {
  return file.filename().string().find("@x") != std::string::npos;
}

bool IsAtlasPage(const fs::path& file) {
  return BelongsToAtlas(file) && !Engine::EqualsIgnoringCase(file.extension().string(), ".json");
}

bool IsPicture(const fs::path& file) {
  return Engine::EqualsIgnoringCase(file.extension().string(), ".png");
}

std::vector<BundleAsset> ReadAtlas(const fs::path& file) {
  const auto atlas = Engine::Atlas::Make(Engine::Json::Parse(Engine::ReadFile(file)), file);
  std::vector<BundleAsset> sprites;
  for (const Engine::Sprite& sprite : atlas->Sprites()) {
    sprites.push_back(Engine::SpriteHandle(atlas, &sprite));
  }
  return sprites;
}

// One pixel of the picture is one unit.
BundleAsset ReadSprite(const fs::path& file) {
  const auto texture = Engine::Texture::FromFileWhenDrawn(file.string());
  Engine::Sprite sprite;
  sprite.name = file.stem().string();
  sprite.texture = texture;
  sprite.size = {static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
  sprite.source = {{0, 0}, sprite.size};
  return std::make_shared<const Engine::Sprite>(std::move(sprite));
}

bool IsOfType(const fs::path& file, AssetType type) {
  const bool isSprite = BelongsToAtlas(file) || IsPicture(file);
  return type == AssetType::Any || isSprite == (type == AssetType::Sprite);
}

// All assets in the file: an atlas holds several.
std::vector<BundleAsset> Read(const fs::path& file) {
  if (BelongsToAtlas(file)) return ReadAtlas(file);
  if (IsPicture(file)) return {ReadSprite(file)};
  return {std::make_shared<const TextAsset>(TextAsset{file.stem().string(), Engine::ReadFile(file)})};
}

}  // namespace

BundleFileProxy::BundleFileProxy(const fs::path& folder) {
  for (const auto& entry : fs::recursive_directory_iterator(folder)) {
    const fs::path& file = entry.path();
    if (!entry.is_regular_file() || IsAtlasPage(file)) continue;
    files[Engine::ToLower(file.lexically_relative(folder).generic_string())] = file;
  }
}

std::vector<std::string> BundleFileProxy::GetAllAssetNames() const {
  std::vector<std::string> names;
  if (unloaded) return names;
  for (const auto& [name, file] : files) names.push_back(name);
  return names;
}

fs::path BundleFileProxy::FindFile(const std::string& name, AssetType type) const {
  if (unloaded) return {};
  const std::string wanted = Engine::ToLower(name);
  const auto isMeant = [&](const auto& entry) {
    const fs::path path(entry.first);
    return IsOfType(path, type) && (path == wanted || path.filename() == wanted || path.stem() == wanted);
  };
  const auto exact = files.find(wanted);
  const auto found = exact != files.end() && isMeant(*exact) ? exact : std::ranges::find_if(files, isMeant);
  return found != files.end() ? found->second : fs::path();
}

std::vector<BundleAsset> BundleFileProxy::LoadAssetsWithSubAssets(const std::string& name, AssetType type) {
  std::vector<BundleAsset> assets;
  const fs::path file = FindFile(name, type);
  if (file.empty()) return assets;
  // A broken file counts as a missing one, and is logged.
  Engine::Guarded("Bundle", [&] { assets = Read(file); });
  for (const BundleAsset& asset : assets) {
    if (const auto sprite = AssetAs<Engine::Sprite>(asset)) loadedPictures.push_back(sprite->texture);
  }
  return assets;
}

BundleAsset BundleFileProxy::LoadAsset(const std::string& name, AssetType type) {
  const auto assets = LoadAssetsWithSubAssets(name, type);
  return assets.empty() ? BundleAsset() : assets.front();
}

BundleRequestProxy BundleFileProxy::LoadAssetAsync(const std::string& name, AssetType type) {
  return BundleRequestProxy({LoadAsset(name, type)});
}

BundleRequestProxy BundleFileProxy::LoadAssetWithSubAssetsAsync(const std::string& name, AssetType type) {
  return BundleRequestProxy(LoadAssetsWithSubAssets(name, type));
}

void BundleFileProxy::Unload(bool unloadAllLoadedObjects) {
  unloaded = true;
  for (const auto& picture : std::exchange(loadedPictures, {})) {
    const auto held = picture.lock();
    if (held && unloadAllLoadedObjects) held->Forget();
  }
}

}  // namespace Quenvale::Bundler
