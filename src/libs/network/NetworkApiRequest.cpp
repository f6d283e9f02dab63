#include "libs/network/NetworkApiRequest.h"

#include "application/Application.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "libs/network/FormFields.h"
#include "libs/network/HttpStatusName.h"
#include "network/Network.h"

namespace Quenvale::GameCore::Networking {

NetworkApiRequest::NetworkApiRequest(std::string url, Engine::Json data, Block<const Engine::Json&> onSuccess,
                                     FailBlock onFail)
    : NetworkRequest(std::move(url), std::move(data), std::move(onFail)), onSuccess(std::move(onSuccess)) {}

NetworkApiRequest::NetworkApiRequest(Engine::Json data, Block<const Engine::Json&> onSuccess,
                                     FailBlock onFail)
    : NetworkApiRequest("", std::move(data), std::move(onSuccess), std::move(onFail)) {}

void NetworkApiRequest::Prepare() {
  FilesData().empty() ? PrepareForm() : PrepareMultipart();
  if (!request) return;
  SetupHeaders();
  NetworkRequest::Prepare();
}

void NetworkApiRequest::PrepareMultipart() {
  std::vector<Engine::HttpPart> parts;
  for (const auto& [name, text] : ToFormFields(Data())) {
    parts.push_back({.name = name, .data = text.value_or(""), .contentType = "application/json"});
  }
  for (const auto& [name, file] : FilesData()) {
    parts.push_back({.name = name, .data = file.Data(), .contentType = file.Mime(), .fileName = file.Name()});
  }
  request = {.head = {.url = url}, .send = [parts](const auto& head, auto handler) {
               return Engine::The<Engine::Network>().PostMultipart(head, parts, std::move(handler));
             }};
}

void NetworkApiRequest::PrepareForm() {
  Engine::HttpFields form;
  for (const auto& [name, text] : ToFormFields(Data())) {
    if (!text && !useNetHttpClient) {
      Logger::Exception("ArgumentNullException in NetworkApiRequest. url: " + url + "; item.Key: " + name +
                        "; item.Value: *nothing*");
      return;
    }
    form.emplace_back(name, text.value_or(""));
  }
  request = {.head = {.url = url}, .send = [form](const auto& head, auto handler) {
               return Engine::The<Engine::Network>().PostForm(head, form, std::move(handler));
             }};
}

Engine::Task<> NetworkApiRequest::Start() {
  const auto self = shared_from_this();
  if (!Prepared()) Prepare();
  if (!Prepared()) {
    ProcessError(kUnknownError, "Request not prepared");
    DisposeRequest();
    co_return;
  }
  if (useNetHttpClient) {
    Engine::Detach(PostAsync());
    co_return;
  }
  if (!request) {
    Logger::Exception("NullReferenceException in NetworkApiRequest. " + Description());
    ProcessError(kUnknownError, "request is null");
    co_return;
  }

  const Engine::HttpAnswer answer = co_await Send();
  if (!request) {
    Logger::Exception("Request is null. " + Description());
    ProcessError(kUnknownError, "request is null");
  } else if (!answer.IsSuccess()) {
    ProcessError(answer.status, answer.error);
  } else {
    ProcessReply(answer.body, true);
  }
  DisposeRequest();
}

Engine::Task<> NetworkApiRequest::PostAsync() {
  const auto self = shared_from_this();
  if (!Prepared()) Prepare();
  if (!request) {
    ProcessError(kUnknownError, "Request not prepared");
    co_return;
  }
  const Engine::HttpAnswer answer = co_await Send();
  const bool answered = answer.IsSuccess() || answer.failure == Engine::HttpFailure::Status;
  if (!answered) {
    ProcessError(0, answer.error);
  } else if (answer.status < 200 || answer.status > 299) {
    ProcessError(answer.status, HttpStatusName(answer.status));
  } else {
    ProcessReply(answer.body, false);
  }
  DisposeRequest();
}

void NetworkApiRequest::ProcessReply(const std::string& body, bool needsResponse) {
  const Engine::Json reply = Engine::Json::TryParse(body);
  if (reply.IsNothing()) return ProcessError(kUnknownError, "responseData is null");

  const std::int64_t code = reply["error_code"].ToInt64();
  const Engine::Json& response = reply["response"];
  const bool hasResponse = needsResponse ? !response.IsNothing() : !response.IsNull();
  if (code == 0 && hasResponse) return DelegateUtils::SafeInvoke(onSuccess, response);
  ProcessError(code, reply[reply.Has("error_msg") ? "error_msg" : "error_message"].ToString());
}

// Leaves out the values: crash reports must not contain a player's secrets.
std::string NetworkApiRequest::Description() const {
  std::string fields;
  for (const auto& [name, value] : Data().Members()) fields += " " + name;
  return "url: " + url + "; data:" + fields;
}

}  // namespace Quenvale::GameCore::Networking
