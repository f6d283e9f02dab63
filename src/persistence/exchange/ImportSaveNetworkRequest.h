#pragma once

#include "libs/network/NetworkRequest.h"

namespace Quenvale::GameCore::Features::SaveExchange {

// Posts its fields as a form and gives the answer's bytes as they are.
class ImportSaveNetworkRequest final : public Networking::NetworkRequest {
 public:
  ImportSaveNetworkRequest(std::string url, Block<std::string> onSuccess, FailBlock onFail)
      : NetworkRequest(std::move(url), {}, std::move(onFail)), onSuccess(std::move(onSuccess)) {}

  Engine::Task<> Start() override;

 protected:
  void Prepare() override;

 private:
  Block<std::string> onSuccess;
};

}  // namespace Quenvale::GameCore::Features::SaveExchange
