#include "server/Setup.h"

#include "application/Application.h"
#include "backend/VORNFeature.h"
#include "clans/service/core/ClansFeature.h"
#include "core/clock/TimeModuleParams.h"
#include "data/Assets.h"
#include "data/Files.h"
#include "device/Device.h"

namespace Quenvale::HomeServer {

Setup Setup::OfApplication() {
  Setup setup{.dataFolder = Engine::DataFolder(),
              .assetFolder = Engine::AssetPath("server"),
              .keys = GameCore::ServerKeys::Default(),
              .timeKey = GameCore::Features::Chronometer::TimeModuleParams::Default().apiKey,
              .isSimulated = Engine::Application::Current().GetOptions().headless,
              .region = Engine::The<Engine::Device>().Region()};
  const GameCore::GCConfig config;
  const auto* backend = config.Find<GameCore::Features::Backend::VORNFeatureConfig>("vorn");
  if (backend && backend->vornConfiguration.encryptionFiles) {
    setup.sealedFiles = backend->vornConfiguration.encryptionFilesExtensions;
  }
  const auto* clans = config.Find<Clans::ClansFeatureConfig>("clans");
  if (clans && clans->configuration.clanBadgesConfig) {
    setup.badges =
        Clans::DemandsOf(*clans->configuration.playerBadgesConfig, *clans->configuration.clanBadgesConfig);
  }
  return setup;
}

}  // namespace Quenvale::HomeServer
