#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "network/HttpAnswer.h"
#include "network/HttpTransfer.h"

namespace Engine {

class HttpExchange;

// Talks to servers over http and https. Any number of requests may be under way; each gets exactly one
// answer, whatever happens, in a later frame on the main thread. A handler that is kept names its owner:
//
//   The<Network>().Get({.url = address, .timeLimit = 5},
//                      Bound(*this, [this](const HttpAnswer& answer) { Show(answer.body); }));
class Network {
 public:
  Network();
  ~Network();
  Network(const Network&) = delete;
  Network& operator=(const Network&) = delete;

  // Where addresses that begin with "/" lead, as "http://127.0.0.1:8080". Without one they get the answer of
  // a device without a connection. In a simulated run such requests also say what time it is.
  void SetHomeServer(std::string address, bool isShared = true) {
    homeServer = std::move(address);
    isHomeServerShared = isShared;
  }
  const std::string& HomeServer() const { return homeServer; }
  // Whether others can meet him there.
  bool IsHomeServerShared() const { return isHomeServerShared; }

  // How many times as long as they say requests wait from now on. Tests run on machines with other work.
  void SetPatience(double newPatience) { patience = newPatience; }

  HttpTransfer Get(const HttpRequest& request, HttpHandler handler);
  HttpTransfer PostForm(const HttpRequest& request, const HttpFields& fields, HttpHandler handler);
  HttpTransfer PostBody(const HttpRequest& request, const std::string& body, const std::string& contentType,
                        HttpHandler handler);
  HttpTransfer PostMultipart(const HttpRequest& request, const std::vector<HttpPart>& parts,
                             HttpHandler handler);

  // Writes the answer's body to the file. What was there before stays until all has arrived.
  HttpTransfer Download(const HttpRequest& request, const std::filesystem::path& file, HttpHandler handler);

  // Once a frame: moves all requests on without waiting, and calls the handlers of those that have ended.
  void DeliverAnswers();

  // Whether an answer is still to come.
  bool HasWork() const { return !exchanges.empty(); }
  // Sleeps until DeliverAnswers has something to do, at most so long.
  void WaitForWork(int milliseconds);

 private:
  std::shared_ptr<HttpExchange> MakeExchange(HttpRequest request, HttpHandler handler) const;
  HttpTransfer Start(std::shared_ptr<HttpExchange> exchange);
  void TakeResults();

  std::string homeServer;
  bool isHomeServerShared = true;
  double patience = 1;
  void* multi = nullptr;  // libcurl's handle for them all, made for the first request
  std::vector<std::shared_ptr<HttpExchange>> exchanges;  // in the order of their start
};

}  // namespace Engine
