#include "network/Network.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "application/Application.h"
#include "frame/Clock.h"
#include "network/HttpExchange.h"
#include "network/Url.h"
#include "text/Numbers.h"

namespace Engine {

Network::Network() = default;

Network::~Network() {
  if (!multi) return;
  for (const auto& exchange : exchanges) curl_multi_remove_handle(multi, exchange->Easy());
  exchanges.clear();
  curl_multi_cleanup(multi);
  curl_global_cleanup();
}

HttpTransfer Network::Get(const HttpRequest& request, HttpHandler handler) {
  return Start(MakeExchange(request, std::move(handler)));
}

HttpTransfer Network::PostForm(const HttpRequest& request, const HttpFields& fields, HttpHandler handler) {
  return PostBody(request, EncodeForm(fields), "application/x-www-form-urlencoded", std::move(handler));
}

HttpTransfer Network::PostBody(const HttpRequest& request, const std::string& body,
                               const std::string& contentType, HttpHandler handler) {
  auto exchange = MakeExchange(request, std::move(handler));
  exchange->Post(body, contentType);
  return Start(std::move(exchange));
}

HttpTransfer Network::PostMultipart(const HttpRequest& request, const std::vector<HttpPart>& parts,
                                    HttpHandler handler) {
  auto exchange = MakeExchange(request, std::move(handler));
  exchange->PostParts(parts);
  return Start(std::move(exchange));
}

HttpTransfer Network::Download(const HttpRequest& request, const std::filesystem::path& file,
                               HttpHandler handler) {
  // "<file>.part" overwrites what is left of a killed run. If another download of the same file is under way,
  // the name gets longer.
  std::filesystem::path partial = file;
  do {
    partial += ".part";
  } while (std::ranges::any_of(exchanges, [&](const auto& exchange) { return exchange->WritesTo(partial); }));

  auto exchange = MakeExchange(request, std::move(handler));
  exchange->SaveTo(file, partial);
  return Start(std::move(exchange));
}

std::shared_ptr<HttpExchange> Network::MakeExchange(HttpRequest request, HttpHandler handler) const {
  if (request.url.starts_with('/') && !homeServer.empty()) {
    request.url.insert(0, homeServer);
    const Clock& clock = The<Clock>();
    if (clock.IsSimulated()) request.headers.emplace_back("x-simulated-time", NumberText(clock.UnixTime()));
  }
  for (double* limit : {&request.timeLimit, &request.connectLimit, &request.silenceLimit}) {
    *limit *= timeoutFactor;
  }
  return std::make_shared<HttpExchange>(request, std::move(handler));
}

HttpTransfer Network::Start(std::shared_ptr<HttpExchange> exchange) {
  if (!multi) {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi = curl_multi_init();
  }
  if (!exchange->IsFinished()) curl_multi_add_handle(multi, exchange->Easy());
  exchanges.push_back(exchange);
  return HttpTransfer(exchange);
}

void Network::DeliverAnswers() {
  if (exchanges.empty()) return;

  for (const auto& exchange : exchanges) {
    if (!exchange->WaitsToAbort()) continue;
    curl_multi_remove_handle(multi, exchange->Easy());
    exchange->FinishAborted();
  }
  int running = 0;
  curl_multi_perform(multi, &running);
  TakeResults();

  const auto isFinished = [](const auto& exchange) { return exchange->IsFinished(); };
  std::vector<std::shared_ptr<HttpExchange>> finished;
  std::ranges::copy_if(exchanges, std::back_inserter(finished), isFinished);
  std::erase_if(exchanges, isFinished);

  for (const auto& exchange : finished) {
    // Another request's handler may have aborted this one just now. Then it ends in the next frame.
    if (exchange->WaitsToAbort()) {
      exchanges.push_back(exchange);
    } else {
      exchange->Deliver();
    }
  }
}

void Network::TakeResults() {
  int left = 0;
  while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
    if (message->msg != CURLMSG_DONE) continue;
    CURL* const easy = message->easy_handle;
    const CURLcode result = message->data.result;  // `message` is invalid once the handle is removed
    const auto exchange = std::find_if(exchanges.begin(), exchanges.end(),
                                       [easy](const auto& exchange) { return exchange->Easy() == easy; });
    curl_multi_remove_handle(multi, easy);
    (*exchange)->Finish(result);
  }
}

void Network::WaitForWork(int milliseconds) {
  for (const auto& exchange : exchanges) {
    if (exchange->IsFinished() || exchange->WaitsToAbort()) return;
  }
  if (!exchanges.empty()) curl_multi_poll(multi, nullptr, 0, milliseconds, nullptr);
}

}  // namespace Engine
