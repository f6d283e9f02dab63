#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "backend/Configuration.h"
#include "backend/PurchaserType.h"
#include "backend/codes/BonusCodeValidator.h"
#include "backend/codes/ICodesAdapter.h"
#include "backend/privacy/GDPRStatus.h"
#include "backend/purchasing/PurchaseAnswer.h"
#include "backend/purchasing/PurchaseNotice.h"
#include "core/adapters/ISessionInfoProvider.h"
#include "core/results/Callbacks.h"
#include "data/Json.h"
#include "events/Event.h"
#include "frame/Task.h"

namespace Quenvale::GameCore {

// The backend client, for everybody: it asks the maker's server at each start what holds now, keeps the
// parameter files that come from there, and redeems bonus codes. Before it has started, everything answers as
// if the server had said nothing, and whoever asks the server for something hears of a failure.
class VORN {
 public:
  // Ends when the server has answered and its parameter files are in place, or throws a Failure. Everything
  // else works already before that, as soon as the client's own state is read. A further start ends the one
  // before. What it gets outlives it.
  static Engine::Task<> Start(const Configuration* configuration, const ISessionInfoProvider* sessionInfo);
  // Asks once more what holds now, as the start does. Before the start it does nothing.
  static Engine::Task<> CheckVersion();
  static bool IsStarted();
  static std::string VersionString();
  // The server could not be reached in this run, and the game may go on without it.
  static bool NoInternetConnection();

  // What the server said last.
  static bool NeedForceUpdate();
  static bool RatingEnabled();
  static bool IsProduction();
  static std::int64_t DayXTimestamp();

  // Parameter files that the server has sent: none means that the built-in one serves.
  static std::filesystem::path PathToFile(const std::string& name);  // empty for none
  static std::optional<std::string> GetFile(const std::string& name);
  // Whether files lie on the device as sealed copies, and what such a copy says; none if somebody has
  // changed it.
  static bool EncryptFiles();
  static std::optional<std::string> DecodeFile(const std::string& text);

  static PurchaserType GetPurchaserType();
  static float StoreTax();
  static std::string CurrentLocale();  // the device's country, as "pt"

  // Bonus codes. Who gives something for them subscribes once the client has started, and leaves before he
  // ends.
  static const BonusCodeValidator* GetBonusCodeValidator();  // none before the start
  static void SubscribeForBonusData(ICodesAdapter& adapter);
  static void UnsubscribeForBonusData();
  static void CoreSubscribeForBonusData(ICodesAdapter& adapter);
  static void CoreUnsubscribeForBonusData(ICodesAdapter& adapter);
  static void RequestCode(const std::string& code, Block<> onSuccess, FailBlock onFail);
  static void CodeActivated(const BonusData& bonusData);

  // Purchases, as PurchasesModule.h tells. Before the start they fail, and those without a failure do
  // nothing.
  static void InitializePurchases(PurchaseItems items, Block<> onSuccess, FailBlock onFail);
  static void GetPurchaseItemsPrices(PurchaseItemBlock onSuccess, FailBlock onFail);
  static void BuyProduct(const PurchaseVORNItem& item, Block<PurchaseAnswer> onSuccess, Block<> onCancel,
                         FailBlock onFail);
  static void ProcessPendingProducts(PurchasesGlobalBlock onPending, FailBlock onFail);
  static void RestorePurchases(Block<> onSuccess, FailBlock onFail);
  static void SetGlobalValidationObserver(PurchasesGlobalBlock onSuccess, PurchasesGlobalBlock onCancel,
                                          PurchasesGlobalBlock onFail);
  static void ValidatePurchase(const PurchaseVORNItem& item, FailBlock onFail);
  static void ConfirmPurchase(const std::string& transactionId);  // the player has his goods for good
  static void CheckForActiveSubscriptions(Block<const std::vector<std::string>&> onSuccess, FailBlock onFail);

  static void SignUpPrivacyPolicy(const std::string& playerId, const std::string& countryCode,
                                  Block<GDPRStatus> onSuccess, FailBlock onFail);

  // Its part of the player's save; missing before the start.
  static Engine::Json ToJson();
  static void FromJson(const Engine::Json& json);
  // Its own file can't be written. None before the start.
  static Engine::Event<>* OnSaveFailed();
};

}  // namespace Quenvale::GameCore
