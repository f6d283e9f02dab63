#pragma once

#include "core/adapters/IGameAdapter.h"
#include "game/model/player/PlayerState.h"

namespace Quenvale::Emberfield::Model {

class IGameMediator;

// Connects the framework with the game. The game's hard currency is crystals, its soft currency is gold.
// Functions that the game doesn't need do nothing or throw.
class CoreGameAdapter final : public GameCore::IGameAdapter {
 public:
  explicit CoreGameAdapter(IGameMediator& gameMediator);

  Engine::Lifetime lifetime;

  // The game shows its ads through AdsManager, so the first two functions throw.
  void ShowRewarded(GameCore::Block<GameCore::AdsShowResult> onSuccess, GameCore::FailBlock onFail) override;
  void ShowInterstitial(GameCore::Block<GameCore::AdsShowResult> onSuccess,
                        GameCore::FailBlock onFail) override;
  void ShowAds(GameCore::Block<> onSuccess, GameCore::FailBlock onFail) override;

  // The clans.
  Engine::Json GenerateAdditionalScoreData() override { return Engine::Json::Object(); }
  Engine::Json GenerateAdditionalDataForCreateClan() override { return Engine::Json::Object(); }
  std::int64_t Spheres() const override { return 0; }
  std::int64_t WeeklySpheres() const override { return 0; }
  std::string ClanJoinToken() const override { return {}; }
  void UpdateClanJoinToken(const std::string&) override {}
  void GiveClanBattleReward(std::int32_t) override {}
  void GiveClanTopReward(std::int32_t) override {}
  void LeagueTakeReward(std::int32_t) override {}

  // The framework manages the badges; the game only saves them with the player.
  GameCore::ActiveBadge ActiveBadge() const override { return Player().ActiveBadge; }
  void SetActiveBadge(const GameCore::ActiveBadge& badge) override;
  std::vector<GameCore::PlayerBadge> UnlockedBadges() const override { return Player().UnlockedBadges; }
  void SetUnlockedBadges(std::vector<GameCore::PlayerBadge> badges) override;
  const GameCore::IBadgeConfigurationRepository* PlayerBadgesConfig() const override { return nullptr; }
  const GameCore::IBadgeConfigurationRepository* ClanBadgesConfig() const override { return nullptr; }

  // Clan members can't give each other resources.
  std::vector<GameCore::GameResource> CreateResourceList() override { return {}; }
  void GetInGameResourceDependInfo(std::int32_t, std::int64_t, std::int32_t,
                                   GameCore::Block<GameCore::ResourceDependInfo>) override {}
  bool IsAvailableResource(const GameCore::GameResource&) const override { return false; }
  bool IsAvailableResource(std::int32_t, std::int64_t) const override { return false; }
  double GetCurrentAmountOfResources(const GameCore::GameResource&) const override { return 0; }
  double GetRequestingAmountOfResources(const GameCore::GameResource&) const override { return 0; }
  bool CanSpendResource(std::int32_t, std::int64_t, double) const override { return false; }
  bool AddResource(std::int32_t, std::int64_t, double) override { return false; }
  bool SpendResource(std::int32_t, std::int64_t, double) override { return false; }
  // Overloads without a resource type.
  void GetInGameResourceDependInfo(std::int64_t, std::int32_t,
                                   GameCore::Block<GameCore::ResourceDependInfo>) {}
  bool IsAvailableResource(std::int64_t) const { return false; }
  bool CanSpendResource(std::int64_t, double) const { return false; }
  bool AddResource(std::int64_t, double) { return false; }
  bool SpendResource(std::int64_t, double) { return false; }

  // The player.
  std::string PlayerId() const override { return Player().Id; }
  std::string Icon() const override { return Player().Icon; }
  std::string Nickname() const override { return Player().Nick; }
  std::string Country() const override { return Player().Country; }
  std::string PlayerKey() const override { return Player().PrivateKey; }
  std::int64_t League() const override { return Player().League; }
  std::int64_t StartGameDate() const override { return Player().StartGameDate; }
  double Score() const override { return Player().Score; }
  double WeeklyScore() const override { return Player().WeeklyScore(); }
  void RegisterPlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                      GameCore::Block<> onSuccess, GameCore::FailBlock onFail) override;
  void UpdatePlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                    GameCore::Block<> onSuccess, GameCore::FailBlock onFail) override;
  void UpdateWeeklyScores() override;
  bool HasSubscription() const override { return !SubscriptionId().empty(); }
  std::string SubscriptionId() const override { return Player().SubscriptionId; }

  std::string ConfigVersion() const override;

  // Currencies.
  std::string AmountToPrettyString(double amount) const override;
  std::string CurrencyAmount() const override;
  double CoinsPerSecond() const override { return 0; }
  void PrepareForSpendHardCurrency(double amount, GameCore::Block<> onSuccess,
                                   GameCore::FailBlock onFail) override;
  void AddHardCurrency(double amount) override;
  void SpendHardCurrency(double amount, GameCore::PlaceOfSpendResources place) override;
  bool AddSoftCurrency(double amount) override;

  bool CanTakeDailyLoginMainReward(std::int32_t) const override { return true; }
  void TakeDailyLoginReward(const GameCore::DailyLoginRewardInfo& rewardInfo) override;

  std::map<std::string, std::string> GetDebugModeData() const override { return {}; }

  void PurchaseSubscription(GameCore::Block<> onSuccess, GameCore::FailBlock onFail) override;
  void PurchaseShopItem(GameCore::Block<GameCore::VORNPurchaseResult> onSuccess,
                        GameCore::FailBlock onFail) override;
  bool ShowEventScreen(std::int32_t eventId) override;
  void TakeEventReward(std::int32_t eventType, std::int32_t place, const Engine::Json& additionalData,
                       GameCore::Block<> onSuccess) override;
  bool CheckCanBattle(std::int32_t eventId, std::int64_t endData,
                      const Engine::Json& additionalData) const override;
  void GiveRateReward(double rewardCount) override;

 private:
  const PlayerState& Player() const;

  IGameMediator& gameMediator;
};

}  // namespace Quenvale::Emberfield::Model
