#include "game/model/configuration/Configuration.h"

#include "backend/ParameterReader.h"
#include "backend/VORNFilesFeature.h"
#include "core/host/QVGC.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"

namespace Quenvale::Emberfield::Model {
namespace {

constexpr const char* kGameDocument = "main_defaults.json";
constexpr const char* kStoreDocument = "store_defaults.json";

const GameCore::ParameterReader gameReader(kGameDocument, GameCore::ParameterReader::Into<GameConfig>);
const GameCore::ParameterReader storeReader(kStoreDocument, GameCore::ParameterReader::Into<StoreConfig>);

template <class Base>
std::unordered_map<std::type_index, const Engine::SettingsObject*> ByType(
    const std::vector<Engine::Settings<Base>>& settings) {
  std::unordered_map<std::type_index, const Engine::SettingsObject*> byType;
  for (const auto& one : settings) {
    const Base& object = *one;
    if (!byType.emplace(typeid(object), &object).second) {
      throw std::runtime_error("MainConfig names two " + Engine::ReadableName(typeid(object)));
    }
  }
  return byType;
}

}  // namespace

Configuration::Configuration(const MainConfig& mainConfig, const std::string& gameDocument,
                             const std::string& storeDocument)
    : configs(ByType(mainConfig.configs)), viewConfigs(ByType(mainConfig.viewConfigs)) {
  Engine::ReadLasting(Engine::Json::Parse(gameDocument), gameConfig, kGameDocument);
  Engine::ReadLasting(Engine::Json::Parse(storeDocument), storeConfig, kStoreDocument);
}

Configuration Configuration::Load() {
  const auto* mainConfig =
      GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root).Get<MainConfig>();
  if (!mainConfig) throw std::runtime_error("The game's container holds no MainConfig");
  const auto& files =
      GameCore::QVGC::Features()->GetFeature<GameCore::Features::VORNFiles::VORNFilesFeature>();
  return Configuration(*mainConfig, files.TextByName(kGameDocument), files.TextByName(kStoreDocument));
}

void Configuration::LogMissing(const char* kind, std::type_index type) {
  const std::string name = Engine::ReadableName(type);
  GameCore::Logger::Error("Configuration",
                          std::string(kind) + " <b>" + name.substr(name.rfind('.') + 1) + "</b> не найден!");
}

}  // namespace Quenvale::Emberfield::Model
