#include "core/resources/DefaultPathProvider.h"

#include "data/Assets.h"

namespace Quenvale::GameCore {
namespace {

const Engine::SettingsType<DefaultPathProvider> defaultPathProviderType;

}  // namespace

const DefaultPathProvider* DefaultPathProvider::Instance() {
  const std::string name = "DefaultPathProvider";
  if (!Engine::AssetExists("settings/" + name + ".json")) return nullptr;
  return &dynamic_cast<const DefaultPathProvider&>(Engine::GetSettings(name));
}

void DefaultPathProvider::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, gameTempPath, editorPath, gameCorePath, vornPath, internalUiCachePath,
                internalAndroidCopyFilesPath);
}

}  // namespace Quenvale::GameCore
