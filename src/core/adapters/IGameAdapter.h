#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "core/adapters/Badges.h"
#include "core/adapters/GameResource.h"
#include "core/results/Callbacks.h"
#include "data/Json.h"
#include "data/Names.h"
#include "events/Event.h"

namespace Quenvale::GameCore {

class IBadgeConfigurationRepository;
struct VORNPurchaseResult;

// The purpose for which hard currency was spent.
enum class PlaceOfSpendResources : std::int32_t {
  Default = 0,
  UpdatePlayer = 1,
  CreateClan = 2,
  UpdateClan = 3,
  BuyGlobalMessages = 4,
  BuySticker = 5,
  BuyPlayerBadge = 6,
  PerksReset = 7,
  PVPArenaEnergy = 8,
  LuckyWheel = 9,
  BattlePass = 10,
  Quests = 11,
  VersusEvent = 12,
  Roulette = 13,
};
ENGINE_NAMES(PlaceOfSpendResources, Default, UpdatePlayer, CreateClan, UpdateClan, BuyGlobalMessages,
             BuySticker, BuyPlayerBadge, PerksReset, PVPArenaEnergy, LuckyWheel, BattlePass, Quests,
             VersusEvent, Roulette)

struct AdsShowResult {
  std::string Name;
  std::string Source;
};

struct DailyLoginRewardInfo {
  std::int32_t Id = 0;    // the reward's day; TakenDay may be later
  std::int32_t Type = 0;  // chooses its look; AdditionalInfo says what to pay
  std::int32_t DailyLoginId = 0;
  std::int32_t TakenDay = 0;
  bool ForAds = false;
  Engine::Json AdditionalInfo;
};

// The game, as the core sees it. The core knows none of the game's own classes.
class IGameAdapter {
 public:
  virtual ~IGameAdapter() = default;

  // Ads.
  virtual void ShowRewarded(Block<AdsShowResult> onSuccess, FailBlock onFail) = 0;
  virtual void ShowInterstitial(Block<AdsShowResult> onSuccess, FailBlock onFail) = 0;

  // JSON objects with the game's own data for the clan server.
  virtual Engine::Json GenerateAdditionalScoreData() = 0;
  virtual Engine::Json GenerateAdditionalDataForCreateClan() = 0;

  virtual std::int64_t Spheres() const = 0;  // gathered in all; they raise the clan's perks
  virtual std::int64_t WeeklySpheres() const = 0;
  virtual std::string ClanJoinToken() const = 0;
  virtual void UpdateClanJoinToken(const std::string& token) = 0;

  // Badges.
  virtual GameCore::ActiveBadge ActiveBadge() const = 0;
  virtual void SetActiveBadge(const GameCore::ActiveBadge& badge) = 0;
  virtual std::vector<PlayerBadge> UnlockedBadges() const = 0;
  virtual void SetUnlockedBadges(std::vector<PlayerBadge> badges) = 0;
  virtual const IBadgeConfigurationRepository* PlayerBadgesConfig() const = 0;
  virtual const IBadgeConfigurationRepository* ClanBadgesConfig() const = 0;

  // The resources that clan members give each other.
  virtual std::vector<GameResource> CreateResourceList() = 0;
  virtual void GetInGameResourceDependInfo(std::int32_t resType, std::int64_t resId, std::int32_t maxRequired,
                                           Block<ResourceDependInfo> onSuccess) = 0;
  virtual bool IsAvailableResource(const GameResource& resource) const = 0;
  virtual bool IsAvailableResource(std::int32_t resourceType, std::int64_t resourceId) const = 0;
  virtual double GetCurrentAmountOfResources(const GameResource& resource) const = 0;
  virtual double GetRequestingAmountOfResources(const GameResource& resource) const = 0;
  virtual bool CanSpendResource(std::int32_t resourceType, std::int64_t resourceId, double amount) const = 0;
  // True on success.
  virtual bool AddResource(std::int32_t resourceType, std::int64_t resourceId, double value) = 0;
  virtual bool SpendResource(std::int32_t resourceType, std::int64_t resourceId, double amount) = 0;

  virtual void GiveClanBattleReward(std::int32_t battlePosition) = 0;
  virtual void GiveClanTopReward(std::int32_t topPosition) = 0;
  virtual void LeagueTakeReward(std::int32_t playerLeague) = 0;

  Engine::Event<> OnChangeCurrency;

  // The player.
  virtual std::string PlayerId() const = 0;  // empty until the game server has given one
  virtual std::string Icon() const = 0;      // as JSON text
  virtual std::string Nickname() const = 0;
  virtual std::string Country() const = 0;
  virtual std::string ConfigVersion() const = 0;  // of the game's balance settings
  virtual std::string PlayerKey() const = 0;      // signs requests; never logged
  virtual std::int64_t League() const = 0;
  virtual std::int64_t StartGameDate() const = 0;  // Unix seconds
  virtual double Score() const = 0;
  virtual double WeeklyScore() const = 0;
  virtual void RegisterPlayer(const std::string& nickname, const std::string& icon,
                              const std::string& country, Block<> onSuccess, FailBlock onFail) = 0;
  virtual void UpdatePlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                            Block<> onSuccess, FailBlock onFail) = 0;
  virtual void UpdateWeeklyScores() = 0;

  // Currencies.
  virtual std::string AmountToPrettyString(double amount) const = 0;
  virtual std::string CurrencyAmount() const = 0;  // hard currency, for display
  virtual double CoinsPerSecond() const = 0;       // soft currency
  // Calls onSuccess if the player has enough. Only then call SpendHardCurrency.
  virtual void PrepareForSpendHardCurrency(double currency, Block<> onSuccess, FailBlock onFail) = 0;
  virtual void AddHardCurrency(double currency) = 0;
  virtual void SpendHardCurrency(double currency, PlaceOfSpendResources place) = 0;
  virtual bool AddSoftCurrency(double soft) = 0;

  // The premium subscription.
  virtual bool HasSubscription() const = 0;
  virtual std::string SubscriptionId() const = 0;
  virtual void PurchaseSubscription(Block<> onSuccess, FailBlock onFail) = 0;

  // For calendar events that no feature can handle; `eventId` is the event's type. CheckCanBattle is called
  // for the others, too.
  virtual bool ShowEventScreen(std::int32_t eventId) = 0;  // false if there is nothing to show
  virtual void TakeEventReward(std::int32_t eventType, std::int32_t place,
                               const Engine::Json& additionalData = {}, Block<> onSuccess = {}) = 0;
  virtual bool CheckCanBattle(std::int32_t eventId, std::int64_t endData,
                              const Engine::Json& additionalData = {}) const = 0;

  // The daily login. A player who can't take the day's main reward gets an alternative one.
  virtual bool CanTakeDailyLoginMainReward(std::int32_t day) const = 0;
  virtual void TakeDailyLoginReward(const DailyLoginRewardInfo& rewardInfo) = 0;
  virtual void ShowAds(Block<> onSuccess, FailBlock onFail) = 0;

  virtual std::map<std::string, std::string> GetDebugModeData() const = 0;  // more lines for the debug panel
  virtual void GiveRateReward(double rewardCount) = 0;
  virtual void PurchaseShopItem(Block<VORNPurchaseResult> onSuccess, FailBlock onFail) = 0;
};

}  // namespace Quenvale::GameCore
