#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "network/HttpAnswer.h"
#include "network/HttpRequest.h"
#include "network/HttpTransfer.h"

namespace Engine {

class HttpExchange;

// Talks to servers over http and https. Any number of requests may be under way. Each handler is called once,
// even if the request fails, in a later frame on the main thread. With Bound, it does nothing once its owner
// is destroyed:
//
//   The<Network>().Get({.url = address, .timeLimit = 5},
//                      Bound(*this, [this](const HttpAnswer& answer) { Show(answer.body); }));
class Network {
 public:
  Network();
  ~Network();
  Network(const Network&) = delete;
  Network& operator=(const Network&) = delete;

  // The server, such as "http://127.0.0.1:8080", for requests whose address begins with "/". Without it, they
  // fail as if the device were offline. With a simulated clock, they also tell the server the time.
  void SetHomeServer(std::string address, bool isShared = true) {
    homeServer = std::move(address);
    isHomeServerShared = isShared;
  }
  const std::string& HomeServer() const { return homeServer; }
  // Whether other players can use it, too.
  bool IsHomeServerShared() const { return isHomeServerShared; }

  // Multiplies the time limits of later requests, for tests on a busy machine.
  void SetTimeoutFactor(double factor) { timeoutFactor = factor; }

  HttpTransfer Get(const HttpRequest& request, HttpHandler handler);
  HttpTransfer PostForm(const HttpRequest& request, const HttpFields& fields, HttpHandler handler);
  HttpTransfer PostBody(const HttpRequest& request, const std::string& body, const std::string& contentType,
                        HttpHandler handler);
  HttpTransfer PostMultipart(const HttpRequest& request, const std::vector<HttpPart>& parts,
                             HttpHandler handler);

  // Writes the answer's body to the file. An older file stays there until the download is complete.
  HttpTransfer Download(const HttpRequest& request, const std::filesystem::path& file, HttpHandler handler);

  // Once a frame: moves all requests on without waiting, and calls the handlers of those that have ended.
  void DeliverAnswers();

  // Whether an answer is still to come.
  bool HasWork() const { return !exchanges.empty(); }
  // Sleeps until DeliverAnswers has something to do, or this time has passed. Without requests, returns at
  // once.
  void WaitForWork(int milliseconds);

 private:
  std::shared_ptr<HttpExchange> MakeExchange(HttpRequest request, HttpHandler handler) const;
  HttpTransfer Start(std::shared_ptr<HttpExchange> exchange);
  void TakeResults();

  std::string homeServer;
  bool isHomeServerShared = true;
  double timeoutFactor = 1;
  void* multi = nullptr;  // libcurl's handle for all requests, made for the first one
  std::vector<std::shared_ptr<HttpExchange>> exchanges;
};

}  // namespace Engine
