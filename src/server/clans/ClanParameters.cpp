#include "server/clans/ClanParameters.h"

#include "backend/ParameterReader.h"
#include "data/Files.h"

namespace Quenvale::HomeServer {

// Ignores a broken file silently, since the games log what is wrong with it.
Clans::ClanParams ClanParametersOf(const Request& request) {
  constexpr const char* kName = "clans_defaults.json";
  const std::string& builtIn = request.setup.clanParameters;
  const auto sent = request.setup.assetFolder / "files" / kName;
  if (Engine::FileExists(sent)) {
    try {
      const std::string text = Engine::ReadFile(sent);
      GameCore::ParameterReader::Check(kName, text, builtIn);
      return Clans::ClanParams::Read(Engine::Json::Parse(text));
    } catch (const std::exception&) {
    }
  }
  return Clans::ClanParams::Read(Engine::Json::TryParse(builtIn));
}

}  // namespace Quenvale::HomeServer
