#pragma once

#include <memory>
#include <string>
#include <vector>

#include "clans/service/gameserver/ServerConnection.h"
#include "clans/service/player/PlayerCore.h"
#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "core/features/ICoreSaveable.h"
#include "scene/Template.h"

namespace Quenvale::GameCore::Features::CoreDefaults {
class CoreDefaultsFeature;
}

namespace Quenvale::GameServer {

struct GameServerFeatureConfig final : GameCore::FeatureConfig {
  std::string paramsFileName;
  GameServer::ProfileConfiguration profileConfiguration;
  Engine::Template registerPanel;  // in which the player registers; without one he can't

  void Describe(Engine::Fields& field) override;
};

// Connects the game with the game server, where players are known to each other. Without it the game runs as
// if that server were away.
class GameServerFeature final : public GameCore::Feature, public GameCore::ICoreSaveable {
 public:
  explicit GameServerFeature(const GameServerFeatureConfig& config);

  std::vector<GameCore::FeatureDependencyType> DependencyMask() const override;

  const ServerConnection& Connection() const { return *connection; }  // once the feature has started
  GameServer::PlayerCore& PlayerCore() { return playerCore; }
  const GameServer::ProfileConfiguration& ProfileConfiguration() const { return config.profileConfiguration; }

  std::string SaveKey() const override { return "gs"; }
  Engine::Json GenerateSaveData() override { return Engine::ToJson(playerCore); }
  void PrepareFromSave(const Engine::Json& saveData) override {
    Engine::ReadTolerantly(saveData, playerCore);
  }

 protected:
  Engine::Task<> InitProcess(GameCore::FeaturesInitOptions initOptions,
                             GameCore::IFeatureStorage& featureStorage) override;

 private:
  GameServerParams ReadParams(const GameCore::IFeatureStorage& featureStorage) const;

  const GameServerFeatureConfig& config;
  std::unique_ptr<const ServerConnection> connection;
  GameServer::PlayerCore playerCore;  // also before the start: its save may be read earlier
};

struct GameServerFeatureExtensions {
  static GameServerFeature* GameServer(const GameCore::IFeatureStorage& storage) {
    return storage.FindFeature<GameServerFeature>();
  }
};

}  // namespace Quenvale::GameServer
