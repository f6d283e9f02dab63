#pragma once

#include <string>

#include "backend/State.h"
#include "core/adapters/ISessionInfoProvider.h"
#include "data/Json.h"
#include "frame/Task.h"
#include "network/HttpRequest.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::General {

// Sends the backend client's requests, without retries. The tasks return the answer's "response", or throw a
// Failure with the code and message of the server or network.
class NetworkBehaviour final : public Engine::Component {
 public:
  // Both arguments must outlive this object. `newSessionInfo` may be null.
  void Start(const Configuration& newConfiguration, const ISessionInfoProvider* newSessionInfo);

  Engine::Task<Engine::Json> RequestFirstLaunch();
  Engine::Task<Engine::Json> RequestVersionCheck(Engine::Json parameters, std::string activeModules);
  Engine::Task<Engine::Json> SendAdditionalAppInfo();
  Engine::Task<Engine::Json> RequestRedeemCode(std::string code);
  Engine::Task<Engine::Json> RequestPrivacyPolicyAgreement(std::string playerId, std::string countryCode);
  Engine::Task<Engine::Json> RequestOffersInfo(std::string userName, Engine::HttpFields offers);

  // Gives the path of a temporary file, which the next download may replace.
  Engine::Task<std::string> DownloadArchive(std::string url);

 private:
  Engine::Json NewFields(Engine::Json given = Engine::Json::Object()) const;
  void AddApplication(Engine::Json& fields) const;
  void Sign(Engine::Json& fields, const std::string& signedText) const;
  Engine::Task<Engine::Json> Ask(std::string command, Engine::Json fields, int timeout = 10);

  const Configuration* configuration = nullptr;
  const ISessionInfoProvider* sessionInfo = nullptr;
};

}  // namespace Quenvale::GameCore::General
