#pragma once

#include "libs/network/NetworkRequest.h"

namespace Quenvale::GameCore::Networking {

// Sends its fields in the address. The text of an error is the answer's "error_message", and a successful
// answer needs no "response".
class NetworkGetRequest : public NetworkRequest {
 public:
  NetworkGetRequest(std::string url, Engine::Json data, Block<const Engine::Json&> onSuccess,
                    FailBlock onFail);
  // For subclasses that set the address themselves.
  NetworkGetRequest(Engine::Json data, Block<const Engine::Json&> onSuccess, FailBlock onFail);

  Engine::Task<> Start() override;

 protected:
  void Prepare() override;

 private:
  std::string GenerateUrl() const;
  void ProcessReply(const std::string& body);

  Block<const Engine::Json&> onSuccess;
};

}  // namespace Quenvale::GameCore::Networking
