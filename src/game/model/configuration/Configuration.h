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
  // Takes MainConfig from the game's container, and the documents from the parameter files. Throws if
  // MainConfig lacks settings that the code asks for. Logs each of the TextsOfContent that isn't translated.
  static Configuration Load();

  // Null if there are no such settings, which is logged.
  template <class T>
  const T* GetConfig() const {
    return Find<T>("Конфиг");
  }
  template <class T>
  const T* GetViewConfig() const {
    return Find<T>("Вью конфиг");
  }

  const Model::GameConfig& GameConfig() const { return gameConfig; }
  const Model::StoreConfig& StoreConfig() const { return storeConfig; }

 private:
  // Runs before main for each type that the code asks for. Load checks that MainConfig has them.
  static std::type_index Want(std::type_index type);
  template <class T>
  static inline const std::type_index kWanted = Want(typeid(T));

  template <class T>
  const T* Find(const char* kind) const {
    const auto found = settings.find(kWanted<T>);
    if (found != settings.end()) return static_cast<const T*>(found->second);
    LogMissing(kind, typeid(T));
    return nullptr;
  }
  static void LogMissing(const char* kind, std::type_index type);

  void CheckWholeness(const std::string& mainConfig) const;

  template <class Base>
  void Enter(const std::vector<Engine::Settings<Base>>& list);

  std::unordered_map<std::type_index, const Engine::SettingsObject*> settings;
  Model::GameConfig gameConfig;
  Model::StoreConfig storeConfig;
};

}  // namespace Quenvale::Emberfield::Model
