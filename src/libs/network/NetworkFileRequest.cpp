#include "libs/network/NetworkFileRequest.h"

#include <map>
#include <stdexcept>

#include "application/Application.h"
#include "application/Log.h"
#include "core/resources/DefaultPaths.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "data/Files.h"
#include "network/Network.h"
#include "text/Format.h"

namespace Quenvale::GameCore::Networking {

namespace {

// The temporary files in use, and the requests that own them.
struct ReservedFiles {
  std::map<std::string, Engine::Lifetime::Watch> owners;
};

}  // namespace

NetworkFileRequest::NetworkFileRequest(std::string fileNameTemplate, std::string url,
                                       Block<const std::string&> onSuccess, FailBlock onFail)
    : NetworkRequest(std::move(url), {}, std::move(onFail)),
      onSuccess(std::move(onSuccess)),
      fileNameTemplate(std::move(fileNameTemplate)) {}

std::string NetworkFileRequest::GenerateFileName() {
  return Engine::Format(fileNameTemplate, ++tempFileNumber);
}

// Several downloads can have the same template.
std::string NetworkFileRequest::ReserveFile() {
  auto& owners = Engine::The<ReservedFiles>().owners;
  std::erase_if(owners, [](const auto& reserved) { return !reserved.second.Alive(); });
  std::string before;
  while (true) {
    std::string file = DefaultPaths::TemporaryDirectory() / GenerateFileName();
    if (owners.try_emplace(file, lifetime.GetWatch()).second) return file;
    if (file == before) throw std::runtime_error(file + " is being downloaded already");
    before = file;
  }
}

void NetworkFileRequest::Prepare() {
  tempFileName = ReserveFile();
  Engine::DeleteFile(tempFileName);
  request = {.head = {.url = url}, .send = [file = tempFileName](const auto& head, auto handler) {
               return Engine::The<Engine::Network>().Download(head, file, std::move(handler));
             }};
  SetupHeaders();
  NetworkRequest::Prepare();
  PrepareFinished(tempFileName);
}

Engine::Task<> NetworkFileRequest::Start() {
  const auto self = shared_from_this();
  // A folder that can't be written must not leave the caller without an answer.
  Engine::Guarded("download", [this] {
    if (!Prepared()) Prepare();
  });
  if (!Prepared()) {
    ProcessError(kUnknownError, "Request not prepared");
    co_return;
  }
  const Engine::HttpAnswer answer = co_await Send();
  if (answer.IsSuccess()) {
    DownloadFinished();
    DelegateUtils::SafeInvoke(onSuccess, tempFileName);
  } else if (answer.failure == Engine::HttpFailure::Other) {
    Logger::Error("NetworkFileRequest", answer.error);
    ProcessError(kUnknownError, "Something went wrong with file-request: " + url);
  } else {
    ProcessError(answer.status, answer.error);
  }
  DisposeRequest();
}

void NetworkFileRequest::ProcessError(std::int64_t code, const std::string& message) {
  // The caller must learn of the failure even if the file can't be deleted.
  Engine::Guarded("download", [this] {
    if (!tempFileName.empty()) Engine::DeleteFile(tempFileName);
  });
  NetworkRequest::ProcessError(code, message);
}

}  // namespace Quenvale::GameCore::Networking
