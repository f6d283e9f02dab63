#pragma once

#include "libs/network/NetworkRequest.h"

namespace Quenvale::GameCore::Networking {

// Posts its fields as a form, with files as a multipart body, and reads the answer's envelope:
//
//   { "error_code": 0, "response": { ... } }
//   { "error_code": 12, "error_msg": "..." }
class NetworkApiRequest : public NetworkRequest {
 public:
  NetworkApiRequest(std::string url, Engine::Json data, Block<const Engine::Json&> onSuccess,
                    FailBlock onFail);
  // For subclasses that set the address themselves.
  NetworkApiRequest(Engine::Json data, Block<const Engine::Json&> onSuccess, FailBlock onFail);

  Engine::Task<> Start() override;

  // Like Start, but the text of an HTTP error is its standard name, and an answer needs no "response".
  Engine::Task<> PostAsync();

 protected:
  void Prepare() override;

  // If true, Start sends with PostAsync and doesn't wait for the answer.
  bool useNetHttpClient = false;

 private:
  void PrepareMultipart();
  void PrepareForm();
  void ProcessReply(const std::string& body, bool needsResponse);
  std::string Description() const;

  Block<const Engine::Json&> onSuccess;
};

}  // namespace Quenvale::GameCore::Networking
