#include "persistence/exchange/ImportSaveNetworkRequest.h"

#include <fmt/format.h>

#include "application/Application.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "libs/network/FormFields.h"
#include "network/Network.h"

namespace Quenvale::GameCore::Features::SaveExchange {
namespace {

constexpr const char* kImportSaveNetworkRequestTag = "SaveExchange";

}  // namespace

void ImportSaveNetworkRequest::Prepare() {
  Engine::HttpFields form;
  for (const auto& [name, text] : Networking::ToFormFields(Data()))
    form.emplace_back(name, text.value_or(""));
  request = {.head = {.url = url}, .send = [form](const auto& head, auto handler) {
               return Engine::The<Engine::Network>().PostForm(head, form, std::move(handler));
             }};
  SetupHeaders();
  NetworkRequest::Prepare();
  Logger::Log(kImportSaveNetworkRequestTag, "Start downloading file from: " + url);
}

Engine::Task<> ImportSaveNetworkRequest::Start() {
  const auto self = shared_from_this();
  if (!Prepared()) Prepare();
  const Engine::HttpAnswer answer = co_await Send();
  if (answer.failure == Engine::HttpFailure::Other) {
    ProcessError(kUnknownError, "Something went wrong with file-request: " + url);
  } else if (!answer.IsSuccess()) {
    ProcessError(answer.status, answer.error);
  } else {
    Logger::Log(kImportSaveNetworkRequestTag,
                fmt::format("Downloaded file size: {}Kb", answer.body.size() / 1024));
    DelegateUtils::SafeInvoke(onSuccess, answer.body);
  }
  DisposeRequest();
}

}  // namespace Quenvale::GameCore::Features::SaveExchange
