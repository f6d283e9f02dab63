#include "backend/ServerKeys.h"

namespace Quenvale::GameCore {
namespace {

const Engine::SettingsType<ServerKeys> serverKeysType;

}  // namespace

const ServerKeys& ServerKeys::Default() {
  return dynamic_cast<const ServerKeys&>(Engine::GetSettings("ServerKeys"));
}

void ServerKeys::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, apiKey, backendSecret, filesSalt, gameServerSecret, clanSecret, exchangeSecret,
                referralSecret, referralWord);
}

}  // namespace Quenvale::GameCore
