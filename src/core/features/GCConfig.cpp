#include "core/features/GCConfig.h"

#include "data/Assets.h"

namespace Quenvale::GameCore {
namespace {

const Engine::SettingsType<GCConfig> gcConfigType;

}  // namespace

Engine::Json GCConfig::Given(const std::string& name) const {
  if (!records.IsMissing()) return records[name];
  return Engine::AssetExists(FileOf(name)) ? Engine::ReadJsonAsset(FileOf(name)) : Engine::Json();
}

}  // namespace Quenvale::GameCore
