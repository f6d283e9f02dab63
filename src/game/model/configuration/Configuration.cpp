/*
 * Gathers the settings objects in a map by type and reads the two balance documents beside them.
 * Want records the types that code asks for before main runs; Load then builds the object and lets
 * CheckWholeness compare that record with the map. The map holds plain pointers to objects reached
 * through MainConfig's handles, so those objects must outlive it.
 */
#include "game/model/configuration/Configuration.h"

#include "backend/ParameterReader.h"
#include "backend/VORNFilesFeature.h"
#include "core/host/QVGC.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "game/model/configuration/ContentTexts.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::Model {
namespace {

// Each name serves both its ParameterReader and TextByName in Load, so the two uses can't drift
// apart.
constexpr const char* kGameDocument = "main_defaults.json";
constexpr const char* kStoreDocument = "store_defaults.json";

const GameCore::ParameterReader gameReader(kGameDocument, GameCore::ParameterReader::Into<GameConfig>);
const GameCore::ParameterReader storeReader(kStoreDocument, GameCore::ParameterReader::Into<StoreConfig>);

std::vector<std::type_index>& WantedSettings() {
  // A local static is built on first use. Want is called from initialisers in other source files,
  // which could otherwise run before the list exists.
  static std::vector<std::type_index> types;
  return types;
}

// The type's name in settings files, such as "UnitsConfig".
std::string ShortName(std::type_index type) {
  const std::string name = Engine::ReadableName(type);
  // Without a dot, rfind gives npos, and adding 1 wraps it to 0, so the whole name stays.
  return name.substr(name.rfind('.') + 1);
}

}  // namespace

Configuration::Configuration(const MainConfig& mainConfig, const std::string& gameDocument,
                             const std::string& storeDocument) {
  // Both lists go into one map, so a type may not appear in both either.
  Enter(mainConfig.configs);
  Enter(mainConfig.viewConfigs);
  Engine::ReadLasting(Engine::Json::Parse(gameDocument), gameConfig, kGameDocument);
  Engine::ReadLasting(Engine::Json::Parse(storeDocument), storeConfig, kStoreDocument);
}

Configuration Configuration::Load() {
  const auto* mainConfig =
      GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root).Get<MainConfig>();
  if (!mainConfig) throw std::runtime_error("The game's container holds no MainConfig");
  const auto& files =
      GameCore::QVGC::Features()->GetFeature<GameCore::Features::VORNFiles::VORNFilesFeature>();
  Configuration configuration(*mainConfig, files.TextByName(kGameDocument), files.TextByName(kStoreDocument));
  configuration.CheckWholeness(mainConfig->Name());
  return configuration;
}

template <class Base>
void Configuration::Enter(const std::vector<Engine::Settings<Base>>& list) {
  for (const auto& one : list) {
    const Base& object = *one;
    // typeid on the reference gives the object's real class rather than Base. Find relies on this
    // when it casts the pointer back to T.
    if (settings.emplace(typeid(object), &object).second) continue;
    throw std::runtime_error("MainConfig names two " + Engine::ReadableName(typeid(object)));
  }
}

std::type_index Configuration::Want(std::type_index type) {
  WantedSettings().push_back(type);
  return type;
}

void Configuration::CheckWholeness(const std::string& mainConfig) const {
  // This has to come before the texts are checked, because TextsOfContent uses the settings it
  // asks for without testing for null.
  for (const std::type_index type : WantedSettings()) {
    if (settings.contains(type)) continue;
    throw std::runtime_error("settings/" + mainConfig + ".json names no " + ShortName(type));
  }
  const auto* features = GameCore::QVGC::Features();
  const auto* texts =
      features ? features->FindFeature<GameCore::Features::Localization::LocalizationFeature>() : nullptr;
  if (!texts) return;  // the game then shows keys instead of texts
  for (const std::string& key : TextsOfContent(*this)) {
    // A missing translation is only logged, whereas missing settings stop the loading.
    if (texts->HasTranslation(key)) continue;
    GameCore::Logger::Error("Configuration", "There is no text \"" + key + '"');
  }
}

void Configuration::LogMissing(const char* kind, std::type_index type) {
  GameCore::Logger::Error("Configuration", std::string(kind) + " <b>" + ShortName(type) + "</b> не найден!");
}

}  // namespace Quenvale::Emberfield::Model
