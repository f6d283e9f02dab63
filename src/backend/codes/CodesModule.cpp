#include "backend/codes/CodesModule.h"

#include <algorithm>
#include <utility>

#include "application/Application.h"
#include "application/Log.h"
#include "backend/FailCode.h"
#include "backend/Logger.h"
#include "core/host/QVGC.h"
#include "device/Device.h"
#include "motion/Motion.h"
#include "network/Url.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/alerts/bonus/BonusAlert.h"
#include "ui/alerts/bonus/BonusRestartAlert.h"

namespace Quenvale::GameCore::General {
namespace {

using Engine::Json;

constexpr float kPatienceWithLinks = 5;    // seconds for which the kept codes wait for that of the link
constexpr std::int64_t kNoConnection = 0;  // the code of a request that got no answer at all

std::string CodeOf(const std::string& query) {
  const Engine::HttpFields fields = Engine::DecodeForm(query);
  const auto code = std::ranges::find(fields, "code", &std::pair<std::string, std::string>::first);
  return code != fields.end() ? code->second : "";
}

void AddAlert(std::shared_ptr<Features::Alerts::Alert> alert) {
  auto* alerts = QVGC::Features()->FindFeature<Features::Alerts::AlertsFeature>();
  if (alerts) alerts->AddAlert(std::move(alert));
}

}  // namespace

void CodesModule::Load(const Json& record) {
  for (const Json& data : record["cached_codes"].Items()) cachedCodes.push_back({data});
  Logger::LogMessage("Codes module created.");
}

Json CodesModule::ToSave() const {
  Json codes = Json::Array();
  for (const BonusCode& code : cachedCodes) codes.Add(code.Data);
  return Json::Object({{"active", true}, {"cached_codes", std::move(codes)}});
}

// The adapters.

void CodesModule::SetGameCodesAdapter(ICodesAdapter* adapter) {
  gameAdapter = adapter;
  network.Run(CheckPendingBonusData(false));
}

std::vector<ICodesAdapter*> CodesModule::Adapters() const {
  auto adapters = coreAdapters;
  if (gameAdapter) adapters.push_back(gameAdapter);
  return adapters;
}

bool CodesModule::RequiresRestart(const BonusCode& code) const {
  return std::ranges::any_of(Adapters(), [&](auto* adapter) { return adapter->RequiresRestart(code); });
}

void CodesModule::Keep(const BonusCode& code) {
  cachedCodes.push_back(code);
  OnCodeKept.Raise();
}

BonusData CodesModule::Apply(const std::vector<BonusCode>& codes) const {
  BonusData granted;
  for (const BonusCode& code : codes) {
    for (ICodesAdapter* adapter : Adapters()) {
      // The server takes no code twice: whoever else gives something for it still does.
      Engine::Guarded("bonus code", [&] { granted = granted + adapter->ApplyCode(code); });
    }
  }
  return granted;
}

void CodesModule::CodeActivated(const BonusData& bonusData) const {
  using namespace Features::Alerts;
  if (!bonusData.IsWorthShowing()) return;
  AddAlert(std::make_shared<BonusAlert>(BonusAlertContent{bonusData.DataContainer, bonusData.HasOtherStuff}));
}

// Codes that the player types.

Engine::Task<> CodesModule::TryRequestCode(std::string code) {
  if (Adapters().empty()) throw Failure(kUnknownError, "Nobody gives anything for bonus codes yet");
  if (code.empty()) throw FailureOf(FailCode::IncorrectPendingCode, "There is wrong requested code");

  const BonusCode redeemed = co_await Redeem(std::move(code));
  if (Adapters().empty() || RequiresRestart(redeemed)) {
    Keep(redeemed);
    AddAlert(std::make_shared<Features::Alerts::BonusRestartAlert>());
  } else {
    CodeActivated(Apply({redeemed}));
  }
}

Engine::Task<BonusCode> CodesModule::Redeem(std::string code) {
  const Json response = co_await network.RequestRedeemCode(std::move(code));
  if (!response["action_data"].IsObject()) throw Failure(kUnknownError, "Parse server answer error");
  co_return BonusCode{response["action_data"]};
}

// The code of the link that has opened the game.

Engine::Task<> CodesModule::CheckPendingBonusData(bool onResume) {
  if (Adapters().empty()) co_return;
  LinkedCode linkedCode;
  Engine::Detach(RedeemLink(linkedCode));
  if (!linkedCode.IsSet()) {
    Engine::After(network, kPatienceWithLinks, [linkedCode]() mutable {
      if (!linkedCode.IsSet()) Engine::Log::Info("VORN.Codes", "CheckPendingQuery Timeout");
      linkedCode.SetResult(std::nullopt);
    });
  }
  const std::optional<BonusCode> code = co_await linkedCode;
  const bool hasToWait = Adapters().empty() || (onResume && code && RequiresRestart(*code));
  if (hasToWait) {
    if (code) Keep(*code);
    co_return;
  }
  if (code) cachedCodes.push_back(*code);
  CodeActivated(Apply(std::exchange(cachedCodes, {})));
}

Engine::Task<> CodesModule::RedeemLink(LinkedCode linkedCode) {
  std::optional<BonusCode> code;
  try {
    code = co_await CheckPendingQuery();
  } catch (const Failure& failure) {
    Logger::LogError(failure.Code(), failure.what());
  }
  // The check has gone on without it: the next one finds it here.
  if (code && linkedCode.IsSet()) Keep(*code);
  linkedCode.SetResult(code);
}

Engine::Task<BonusCode> CodesModule::CheckPendingQuery() {
  auto& device = Engine::The<Engine::Device>();
  const std::string link = device.PendingLink();
  const std::size_t query = link.find('?');
  if (query == link.npos) throw FailureOf(FailCode::EmptyPendingQuery, "There is no pending query.");
  const std::string code = CodeOf(link.substr(query + 1, link.find('#', query) - query - 1));
  if (code.empty()) {
    throw FailureOf(FailCode::IncorrectPendingCode, "There is wrong pending code within query");
  }

  // Whatever the server answers, the link is done with then.
  device.SetPendingLink("");
  try {
    co_return co_await Redeem(code);
  } catch (const Failure& failure) {
    if (failure.Code() == kNoConnection && device.PendingLink().empty()) device.SetPendingLink(link);
    throw;
  }
}

}  // namespace Quenvale::GameCore::General
