#pragma once

#include <string>
#include <typeindex>
#include <unordered_map>

#include "core/results/Logger.h"
#include "game/model/configuration/GameConfig.h"
#include "game/model/configuration/MainConfig.h"
#include "game/model/configuration/StoreConfig.h"

namespace Quenvale::Emberfield::Model {

// All settings of the game, and its two balance documents, which a server can replace:
//
//   const auto& units = *gameMediator.Configuration().GetConfig<UnitsConfig>();
//   const GameData& data = gameMediator.Configuration().GameConfig().Data;
class Configuration final {
 public:
  // Throws if a type of settings is named twice, or a document can't be read.
  Configuration(const MainConfig& mainConfig, const std::string& gameDocument,
                const std::string& storeDocument);
  // With what the game's container and the parameter files hold.
  static Configuration Load();

  // None, and an error in the log, if there are no such settings.
  template <class T>
  const T* GetConfig() const {
    return Find<T>(configs, "Конфиг");
  }
  template <class T>
  const T* GetViewConfig() const {
    return Find<T>(viewConfigs, "Вью конфиг");
  }

  const Model::GameConfig& GameConfig() const { return gameConfig; }
  const Model::StoreConfig& StoreConfig() const { return storeConfig; }

 private:
  using SettingsByType = std::unordered_map<std::type_index, const Engine::SettingsObject*>;

  template <class T>
  static const T* Find(const SettingsByType& settings, const char* kind) {
    const auto found = settings.find(typeid(T));
    if (found != settings.end()) return static_cast<const T*>(found->second);
    LogMissing(kind, typeid(T));
    return nullptr;
  }
  static void LogMissing(const char* kind, std::type_index type);

  SettingsByType configs;
  SettingsByType viewConfigs;
  Model::GameConfig gameConfig;
  Model::StoreConfig storeConfig;
};

}  // namespace Quenvale::Emberfield::Model
