#include "server/Setup.h"

#include "application/Application.h"
#include "backend/VORNFeature.h"
#include "core/clock/TimeModuleParams.h"
#include "data/Assets.h"
#include "data/Files.h"
#include "device/Device.h"

namespace Quenvale::HomeServer {
namespace {

constexpr const char* kClans = "features/clans.json";

// What each level of a badge takes. Empty if the game has no clans.
Clans::BadgeDemands ReadBadgeDemands() {
  if (!Engine::AssetExists(kClans)) return {};
  const Engine::Json configuration = Engine::ReadJsonAsset(kClans)["configuration"];
  const auto written = [&](std::string_view field) {
    const std::string name = configuration[field].ToString();
    if (name.empty()) return Engine::Json();
    return Engine::ReadJsonAsset("settings/" + name + ".json").Members().front().second;
  };
  return Clans::DemandsOf(written("playerBadgesConfig"), written("clanBadgesConfig"));
}

std::string ReadClanParameters() {
  if (!Engine::AssetExists(kClans)) return {};
  return Engine::ReadAsset("parameters/" + Engine::ReadJsonAsset(kClans)["paramsFileName"].ToString());
}

}  // namespace

Setup Setup::OfApplication() {
  Setup setup{.dataFolder = Engine::DataFolder(),
              .assetFolder = Engine::AssetPath("server"),
              .keys = GameCore::ServerKeys::Default(),
              .badges = ReadBadgeDemands(),
              .clanParameters = ReadClanParameters(),
              .timeKey = GameCore::Features::Chronometer::TimeModuleParams::Default().apiKey,
              .isSimulated = Engine::Application::Current().GetOptions().headless,
              .region = Engine::The<Engine::Device>().Region()};
  const GameCore::GCConfig config;
  const auto* backend = config.Find<GameCore::Features::Backend::VORNFeatureConfig>("vorn");
  if (backend && backend->vornConfiguration.encryptionFiles) {
    setup.sealedFiles = backend->vornConfiguration.encryptionFilesExtensions;
  }
  return setup;
}

}  // namespace Quenvale::HomeServer
