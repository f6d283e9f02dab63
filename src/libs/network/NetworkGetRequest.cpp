#include "libs/network/NetworkGetRequest.h"

#include "application/Application.h"
#include "core/results/DelegateUtils.h"
#include "libs/network/FormFields.h"
#include "network/Network.h"
#include "network/Url.h"

namespace Quenvale::GameCore::Networking {

NetworkGetRequest::NetworkGetRequest(std::string url, Engine::Json data, Block<const Engine::Json&> onSuccess,
                                     FailBlock onFail)
    : NetworkRequest(std::move(url), std::move(data), std::move(onFail)), onSuccess(std::move(onSuccess)) {}

NetworkGetRequest::NetworkGetRequest(Engine::Json data, Block<const Engine::Json&> onSuccess,
                                     FailBlock onFail)
    : NetworkGetRequest("", std::move(data), std::move(onSuccess), std::move(onFail)) {}

void NetworkGetRequest::Prepare() {
  request = {.head = {.url = GenerateUrl()}, .send = [](const auto& head, auto handler) {
               return Engine::The<Engine::Network>().Get(head, std::move(handler));
             }};
  SetupHeaders();
  NetworkRequest::Prepare();
}

std::string NetworkGetRequest::GenerateUrl() const {
  std::string address = url;
  char separator = '?';
  for (const auto& [key, value] : Data().Members()) {
    address += separator + Engine::EscapeUrl(key) + "=" + Engine::EscapeUrl(PlainText(value));
    separator = '&';
  }
  return address;
}

Engine::Task<> NetworkGetRequest::Start() {
  const auto self = shared_from_this();
  if (!Prepared()) Prepare();
  const Engine::HttpAnswer answer = co_await Send();
  answer.IsSuccess() ? ProcessReply(answer.body) : ProcessError(answer.status, answer.error);
  DisposeRequest();
}

void NetworkGetRequest::ProcessReply(const std::string& body) {
  const Engine::Json reply = Engine::Json::TryParse(body);
  if (reply.IsNothing()) return ProcessError(kUnknownError, "responseData is null");

  const std::int64_t code = reply["error_code"].ToInt64();
  const Engine::Json& response = reply["response"];
  if (code != 0 || response.IsNull()) return ProcessError(code, reply["error_message"].ToString());
  DelegateUtils::SafeInvoke(onSuccess, response);
}

}  // namespace Quenvale::GameCore::Networking
