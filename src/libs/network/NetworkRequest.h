#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "core/results/Callbacks.h"
#include "data/Json.h"
#include "frame/Task.h"
#include "libs/network/NetworkFileData.h"
#include "network/HttpAnswer.h"
#include "network/HttpTransfer.h"

namespace Quenvale::GameCore::Networking {

// What all requests to servers have in common: fields, files and headers, one send, and one callback at its
// end. A request is made with std::make_shared; its routine keeps it.
//
//   const auto request = std::make_shared<NetworkApiRequest>(url, Json(), onSuccess, onFail);
//   request->AddRequestValue("player_id", playerId);
//   component.Run(request->Start());
class NetworkRequest : public std::enable_shared_from_this<NetworkRequest> {
 public:
  virtual ~NetworkRequest() = default;

  virtual Engine::Task<> Start() = 0;

  // A later value for the same key takes the place of the earlier one. Missing values and null are left out.
  void AddRequestValue(const std::string& key, Engine::Json value);
  void AddRequestValue(Engine::Json value) { AddRequestValue("", std::move(value)); }
  void AddRequestValue(const std::string& key, std::string fileData, std::string name, std::string mime);
  void AddHeader(const std::string& name, std::string value);

  int RequestTimeout() const { return requestTimeout; }
  void SetRequestTimeout(int seconds) { requestTimeout = seconds; }

 protected:
  using FileParts = std::vector<std::pair<std::string, NetworkFileData>>;

  // The request as it goes out.
  struct WebRequest {
    Engine::HttpRequest head;
    std::function<Engine::HttpTransfer(const Engine::HttpRequest&, Engine::HttpHandler)> send;
    Engine::HttpTransfer transfer;
  };

  // Without data the request starts with no fields.
  NetworkRequest(std::string url, Engine::Json data, FailBlock onFail);

  bool Prepared() const { return prepared; }
  const Engine::Json& Data() const { return data; }
  const FileParts& FilesData() const { return filesData; }
  const Engine::HttpFields& Headers() const { return headers; }

  // Makes the web request out of what was added.
  virtual void Prepare() { prepared = true; }
  void SetupHeaders();
  // Waits for the answer to the web request.
  Engine::Task<Engine::HttpAnswer> Send();

  virtual void ProcessError(std::int64_t code, const std::string& message);
  // Also ends a send that is under way.
  virtual void DisposeRequest();

  std::string url;
  std::optional<WebRequest> request;

 private:
  FailBlock onFail;
  Engine::Json data;
  FileParts filesData;
  Engine::HttpFields headers;
  bool prepared = false;
  int requestTimeout = 10;
};

}  // namespace Quenvale::GameCore::Networking
