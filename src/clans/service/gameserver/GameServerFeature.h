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
  Engine::Template registerPanel;  // without this panel, the player can't register

  void Describe(Engine::Fields& field) override;
};

// Connects the game with the game server, which shows players to each other. Leave it out only together with
// the clans. Then the game runs as if the server could not be reached.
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
  GameServer::PlayerCore playerCore;  // exists before the start, since its save may be read earlier
};

struct GameServerFeatureExtensions {
  static GameServerFeature* GameServer(const GameCore::IFeatureStorage& storage) {
    return storage.FindFeature<GameServerFeature>();
  }
};

}  // namespace Quenvale::GameServer
