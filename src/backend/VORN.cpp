#include "backend/VORN.h"

#include "application/Application.h"
#include "backend/FailCode.h"
#include "backend/Logger.h"
#include "backend/Manager.h"
#include "backend/files/SealedText.h"
#include "core/results/Answer.h"
#include "device/Device.h"
#include "text/Unicode.h"

namespace Quenvale::GameCore {
namespace {

constexpr const char* kNotStarted = "VORN is not started yet. Call Start() before any other VORN calls.";

General::Manager* FindStarted() {
  General::Manager* manager = General::Manager::Instance();
  return manager && manager->IsStarted() ? manager : nullptr;
}

void NotStartedError(const FailBlock& onFail) {
  DelegateUtils::SafeInvoke(onFail, static_cast<std::int64_t>(FailCode::NotInitializedProperly), kNotStarted);
}

const General::State& CurrentState() {
  static const General::State nothingKnown;
  const General::Manager* manager = FindStarted();
  return manager ? manager->State() : nothingKnown;
}

}  // namespace

Engine::Task<> VORN::Start(const Configuration* configuration, const ISessionInfoProvider* sessionInfo) {
  if (!configuration) {
    throw FailureOf(FailCode::ConfigurationNotProvided, "There is no configuration provided at.");
  }
  General::Logger::SetVerbose(configuration->verboseLogging);
  if (!configuration->keys) {
    throw FailureOf(FailCode::ApiKeyNotProvided, "There is no apiKey provided at.");
  }
  co_await General::Manager::CreateManager().Start(*configuration, sessionInfo);
}

Engine::Task<> VORN::CheckVersion() {
  if (General::Manager* manager = FindStarted()) co_await manager->VersionCheck();
}

bool VORN::IsStarted() {
  return FindStarted() != nullptr;
}

std::string VORN::VersionString() {
  return IsStarted() ? CurrentState().Configuration->version : "";
}

bool VORN::NoInternetConnection() {
  return CurrentState().NoInternetConnection && CurrentState().Configuration->workWithoutInternet;
}

bool VORN::NeedForceUpdate() {
  return CurrentState().NeedForceUpdate;
}
bool VORN::RatingEnabled() {
  return CurrentState().RatingEnabled;
}
bool VORN::IsProduction() {
  return CurrentState().IsProduction;
}
std::int64_t VORN::DayXTimestamp() {
  return CurrentState().DayXTimestamp;
}

// Files.

std::filesystem::path VORN::PathToFile(const std::string& name) {
  const General::Manager* manager = FindStarted();
  return manager ? manager->Files().GetFilePath(name) : std::filesystem::path();
}

std::optional<std::string> VORN::GetFile(const std::string& name) {
  const General::Manager* manager = FindStarted();
  return manager ? manager->Files().GetFile(name) : std::nullopt;
}

bool VORN::EncryptFiles() {
  return IsStarted() && CurrentState().Configuration->encryptionFiles;
}

std::optional<std::string> VORN::DecodeFile(const std::string& text) {
  if (!IsStarted()) return std::nullopt;
  return SealedText::DecodeFile(text, CurrentState().Configuration->keys->filesSalt);
}

// The player.

PurchaserType VORN::GetPurchaserType() {
  const General::Manager* manager = FindStarted();
  return manager ? manager->GetPurchaserType() : PurchaserType::NEWBIE;
}

float VORN::StoreTax() {
  const General::Manager* manager = FindStarted();
  return manager ? manager->StoreTax() : 0;
}

std::string VORN::CurrentLocale() {
  return Engine::ToLower(Engine::The<Engine::Device>().Region());
}

void VORN::SignUpPrivacyPolicy(const std::string& playerId, const std::string& countryCode,
                               Block<GDPRStatus> onSuccess, FailBlock onFail) {
  General::Manager* manager = FindStarted();
  if (!manager) return DelegateUtils::SafeInvoke(onFail, kUnknownError, kNotStarted);
  Report(manager->SignUpPrivacyPolicy(playerId, countryCode), std::move(onSuccess), std::move(onFail));
}

// Purchases.

void VORN::InitializePurchases(PurchaseItems items, Block<> onSuccess, FailBlock onFail) {
  General::Manager* manager = FindStarted();
  if (!manager) return NotStartedError(onFail);
  manager->Purchases().Initialize(std::move(items), std::move(onSuccess), std::move(onFail));
}

void VORN::GetPurchaseItemsPrices(PurchaseItemBlock onSuccess, FailBlock onFail) {
  General::Manager* manager = FindStarted();
  if (!manager) return NotStartedError(onFail);
  manager->Purchases().GetProductsInfo(std::move(onSuccess), std::move(onFail));
}

void VORN::BuyProduct(const PurchaseVORNItem& item, Block<PurchaseAnswer> onSuccess, Block<> onCancel,
                      FailBlock onFail) {
  General::Manager* manager = FindStarted();
  if (!manager) return NotStartedError(onFail);
  const auto succeed = [manager, price = item.DollarEquivalent,
                        onSuccess = std::move(onSuccess)](const PurchaseAnswer& answer) {
    manager->AddPurchase(price);
    DelegateUtils::SafeInvoke(onSuccess, answer);
  };
  manager->Purchases().PurchaseItem(item, succeed, std::move(onCancel), std::move(onFail));
}

void VORN::ProcessPendingProducts(PurchasesGlobalBlock onPending, FailBlock onFail) {
  General::Manager* manager = FindStarted();
  if (!manager) return NotStartedError(onFail);
  manager->Purchases().ProcessPendingProducts(std::move(onPending));
}

void VORN::RestorePurchases(Block<> onSuccess, FailBlock onFail) {
  General::Manager* manager = FindStarted();
  if (!manager) return NotStartedError(onFail);
  manager->Purchases().RestorePurchases(std::move(onSuccess), std::move(onFail));
}

void VORN::SetGlobalValidationObserver(PurchasesGlobalBlock onSuccess, PurchasesGlobalBlock onCancel,
                                       PurchasesGlobalBlock onFail) {
  General::Manager* manager = FindStarted();
  if (!manager) return;
  manager->Purchases().SetGlobalValidationObserver(std::move(onSuccess), std::move(onCancel),
                                                   std::move(onFail));
}

void VORN::ValidatePurchase(const PurchaseVORNItem& item, FailBlock onFail) {
  if (auto* manager = FindStarted()) manager->Purchases().ValidatePurchase(item, std::move(onFail));
}

void VORN::ConfirmPurchase(const std::string& transactionId) {
  if (auto* manager = FindStarted()) manager->Purchases().ConfirmPurchase(transactionId);
}

void VORN::CheckForActiveSubscriptions(Block<const std::vector<std::string>&> onSuccess, FailBlock onFail) {
  General::Manager* manager = FindStarted();
  if (manager) manager->Purchases().CheckForActiveSubscriptions(std::move(onSuccess), std::move(onFail));
}

// Bonus codes.

const BonusCodeValidator* VORN::GetBonusCodeValidator() {
  General::Manager* manager = FindStarted();
  return manager ? &manager->BonusCodesValidator() : nullptr;
}

void VORN::SubscribeForBonusData(ICodesAdapter& adapter) {
  if (auto* manager = FindStarted()) manager->Codes().SetGameCodesAdapter(&adapter);
}
void VORN::UnsubscribeForBonusData() {
  if (auto* manager = FindStarted()) manager->Codes().SetGameCodesAdapter(nullptr);
}
void VORN::CoreSubscribeForBonusData(ICodesAdapter& adapter) {
  if (auto* manager = FindStarted()) manager->Codes().AddCoreCodesAdapter(adapter);
}
void VORN::CoreUnsubscribeForBonusData(ICodesAdapter& adapter) {
  if (auto* manager = FindStarted()) manager->Codes().RemoveCoreCodesAdapter(adapter);
}

void VORN::RequestCode(const std::string& code, Block<> onSuccess, FailBlock onFail) {
  General::Manager* manager = FindStarted();
  if (!manager) return DelegateUtils::SafeInvoke(onFail, kUnknownError, kNotStarted);
  Report(manager->Codes().TryRequestCode(code), std::move(onSuccess), std::move(onFail));
}

void VORN::CodeActivated(const BonusData& bonusData) {
  if (auto* manager = FindStarted()) manager->Codes().CodeActivated(bonusData);
}

// The save.

Engine::Json VORN::ToJson() {
  General::Manager* manager = FindStarted();
  return manager ? Engine::ToJson(manager->PlayerRecord()) : Engine::Json();
}

void VORN::FromJson(const Engine::Json& json) {
  General::Manager* manager = FindStarted();
  if (!manager) return;
  manager->PlayerRecord() = {};
  Engine::ReadTolerantly(json, manager->PlayerRecord());
}

Engine::Event<>* VORN::OnSaveFailed() {
  General::Manager* manager = FindStarted();
  return manager ? &manager->OnSaveFailed() : nullptr;
}

}  // namespace Quenvale::GameCore
