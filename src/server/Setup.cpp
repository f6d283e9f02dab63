#include "server/Setup.h"

#include "application/Application.h"
#include "core/clock/TimeModuleParams.h"
#include "data/Assets.h"
#include "data/Files.h"

namespace Quenvale::HomeServer {

Setup Setup::OfApplication() {
  return {.dataFolder = Engine::DataFolder(),
          .assetFolder = Engine::AssetPath("server"),
          .keys = GameCore::ServerKeys::Default(),
          .timeKey = GameCore::Features::Chronometer::TimeModuleParams::Default().apiKey,
          .isSimulated = Engine::Application::Current().GetOptions().headless};
}

}  // namespace Quenvale::HomeServer
