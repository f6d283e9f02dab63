#include "core/resources/DefaultPathProvider.h"

#include "data/Assets.h"

namespace Quenvale::GameCore {
namespace {

const Engine::SettingsType<DefaultPathProvider> type;

}  // namespace

const DefaultPathProvider* DefaultPathProvider::Instance() {
  const std::string name = "DefaultPathProvider";
  if (!Engine::AssetExists("settings/" + name + ".json")) return nullptr;
  return &dynamic_cast<const DefaultPathProvider&>(Engine::GetSettings(name));
}

void DefaultPathProvider::Describe(Engine::Fields& field) {
  field("gameTempPath", gameTempPath);
  field("editorPath", editorPath);
  field("gameCorePath", gameCorePath);
  field("vornPath", vornPath);
  field("internalUiCachePath", internalUiCachePath);
  field("internalAndroidCopyFilesPath", internalAndroidCopyFilesPath);
}

}  // namespace Quenvale::GameCore
