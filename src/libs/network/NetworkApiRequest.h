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

  // Sends the form as a general HTTP client does: each status but success is an error, by its standard name.
  Engine::Task<> PostAsync();

 protected:
  void Prepare() override;

  // Lets Start send with PostAsync, and end at once.
  bool useNetHttpClient = false;

 private:
  void PrepareMultipart();
  void PrepareForm();
  void ProcessReply(const std::string& body, bool needsResponse);
  std::string Description() const;

  Block<const Engine::Json&> onSuccess;
};

}  // namespace Quenvale::GameCore::Networking
