/*
 * Brings up the link to the game server. At the start it reads the parameters from the file named
 * in the config, builds the connection from them, hands them to the player core, and gives the
 * screens a way to ask whether the player is registered. The player core meets the game only
 * later, when the core defaults report that the game is connected. The connection must exist by
 * then, so it is made before that handler is added.
 */
#include "clans/service/gameserver/GameServerFeature.h"

#include "backend/ParameterReader.h"
#include "backend/VORNFilesFeature.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/features/FeatureBuilder.h"
#include "core/results/Logger.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::GameServer {
namespace {

using GameCore::FeatureDependencyType;
using GameCore::Features::CoreDefaults::CoreDefaultsFeature;
using GameCore::Features::Screens::ScreensFeature;
using GameCore::Features::VORNFiles::VORNFilesFeature;

const GameCore::FeatureBuilder gameServerBuilder(
    FeatureDependencyType::GameServer, [](const GameCore::GCConfig& config, GameCore::IAppEvents&) {
      return GameCore::BuildWhenEnabled<GameServerFeature, GameServerFeatureConfig>(config, "gameServer");
    });

const GameCore::ParameterReader gameServerReader("gameserver_defaults.json",
                                                 GameCore::ParameterReader::Into<GameServerParams>);

}  // namespace

void GameServerFeatureConfig::Describe(Engine::Fields& field) {
  FeatureConfig::Describe(field);
  ENGINE_FIELDS(field, paramsFileName, profileConfiguration, registerPanel);
}

// The feature keeps a reference to the config, not a copy, so the config must outlive it.
GameServerFeature::GameServerFeature(const GameServerFeatureConfig& config)
    : Feature(FeatureDependencyType::GameServer, "Game Server Feature"),
      config(config),
      playerCore(config.profileConfiguration) {}

std::vector<FeatureDependencyType> GameServerFeature::DependencyMask() const {
  return {FeatureDependencyType::Sessions, FeatureDependencyType::CoreDefaults, FeatureDependencyType::VORN,
          FeatureDependencyType::VORNFiles};
}

Engine::Task<> GameServerFeature::InitProcess(GameCore::FeaturesInitOptions,
                                              GameCore::IFeatureStorage& featureStorage) {
  const GameServerParams params = ReadParams(featureStorage);
  connection = std::make_unique<ServerConnection>(
      params.Server, featureStorage.FindFeature<GameCore::ISessionInfoProvider>());
  playerCore.SetParams(params);
  // Screens are optional and not in DependencyMask: without them, the rest still starts.
  if (auto* screens = featureStorage.FindFeature<ScreensFeature>()) {
    screens->CoreScreensSystem().ConnectPlayers([this] { return playerCore.Registered(); },
                                                config.registerPanel);
  }

  auto& coreDefaults = featureStorage.GetFeature<CoreDefaultsFeature>();
  // The game adapter and the connection are looked up when the event comes, not when the handler
  // is added.
  coreDefaults.OnGameConnectedToCore.Add(
      *this, [this, &coreDefaults] { playerCore.ConnectWithGame(*coreDefaults.GameAdapter(), *connection); });
  co_return;
}

GameServerParams GameServerFeature::ReadParams(const GameCore::IFeatureStorage& featureStorage) const {
  const std::string text = featureStorage.GetFeature<VORNFilesFeature>().TextByName(config.paramsFileName);
  const Engine::Json file = Engine::Json::TryParse(text);
  // After the warning the start goes on, with params beginning from its defaults: an empty
  // address, cost 0 and no confirmation.
  if (file.IsNothing()) {
    GameCore::Logger::Warning(LogTag(), config.paramsFileName + " is missing or can't be read");
  }
  GameServerParams params;
  Engine::ReadTolerantly(file, params);
  return params;
}

}  // namespace Quenvale::GameServer
