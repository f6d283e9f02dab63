#pragma once

#include "events/Lifetime.h"
#include "libs/network/NetworkRequest.h"

namespace Quenvale::GameCore::Networking {

// Downloads into a temporary file for `onSuccess` to use and delete. A later download may replace it.
class NetworkFileRequest : public NetworkRequest {
 public:
  // `fileNameTemplate` is the file's name, with "{0}" for a number.
  NetworkFileRequest(std::string fileNameTemplate, std::string url, Block<const std::string&> onSuccess,
                     FailBlock onFail);

  Engine::Task<> Start() override;

 protected:
  void Prepare() override;
  void ProcessError(std::int64_t code, const std::string& message) override;

  // Another name for each call.
  virtual std::string GenerateFileName();
  virtual void PrepareFinished(const std::string& filename) {}
  virtual void DownloadFinished() {}

 private:
  std::string ReserveFile();

  Block<const std::string&> onSuccess;
  std::string fileNameTemplate;
  int tempFileNumber = 0;
  std::string tempFileName;
  Engine::Lifetime lifetime;  // while it lasts, no other request uses tempFileName
};

}  // namespace Quenvale::GameCore::Networking
