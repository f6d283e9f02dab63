#pragma once

#include <map>
#include <string>
#include <vector>

#include "core/adapters/IGameAdapter.h"

// A game that knows nothing and can do nothing, except for what a test gives it.
class FakeGameAdapter : public Quenvale::GameCore::IGameAdapter {
 public:
  using Json = Engine::Json;
  using FailBlock = Quenvale::GameCore::FailBlock;
  template <class... Values>
  using Block = Quenvale::GameCore::Block<Values...>;
  using GameResource = Quenvale::GameCore::GameResource;
  using Badges = Quenvale::GameCore::IBadgeConfigurationRepository;

  std::string playerId;
  std::string configVersion;

  std::string PlayerId() const override { return playerId; }
  std::string ConfigVersion() const override { return configVersion; }

  void ShowRewarded(Block<Quenvale::GameCore::AdsShowResult>, FailBlock) override {}
  void ShowInterstitial(Block<Quenvale::GameCore::AdsShowResult>, FailBlock) override {}
  Json GenerateAdditionalScoreData() override { return {}; }
  Json GenerateAdditionalDataForCreateClan() override { return {}; }
  std::int64_t Spheres() const override { return 0; }
  std::int64_t WeeklySpheres() const override { return 0; }
  std::string ClanJoinToken() const override { return {}; }
  void UpdateClanJoinToken(const std::string&) override {}
  Quenvale::GameCore::ActiveBadge ActiveBadge() const override { return {}; }
  void SetActiveBadge(const Quenvale::GameCore::ActiveBadge&) override {}
  std::vector<Quenvale::GameCore::PlayerBadge> UnlockedBadges() const override { return {}; }
  void SetUnlockedBadges(std::vector<Quenvale::GameCore::PlayerBadge>) override {}
  const Badges* PlayerBadgesConfig() const override { return nullptr; }
  const Badges* ClanBadgesConfig() const override { return nullptr; }
  std::vector<GameResource> CreateResourceList() override { return {}; }
  void GetInGameResourceDependInfo(std::int32_t, std::int64_t, std::int32_t,
                                   Block<Quenvale::GameCore::ResourceDependInfo>) override {}
  bool IsAvailableResource(const GameResource&) const override { return false; }
  bool IsAvailableResource(std::int32_t, std::int64_t) const override { return false; }
  double GetCurrentAmountOfResources(const GameResource&) const override { return 0; }
  double GetRequestingAmountOfResources(const GameResource&) const override { return 0; }
  bool CanSpendResource(std::int32_t, std::int64_t, double) const override { return false; }
  bool AddResource(std::int32_t, std::int64_t, double) override { return false; }
  bool SpendResource(std::int32_t, std::int64_t, double) override { return false; }
  void GiveClanBattleReward(std::int32_t) override {}
  void GiveClanTopReward(std::int32_t) override {}
  void LeagueTakeReward(std::int32_t) override {}
  std::string Icon() const override { return {}; }
  std::string Nickname() const override { return {}; }
  std::string Country() const override { return {}; }
  std::string PlayerKey() const override { return {}; }
  std::int64_t League() const override { return 0; }
  std::int64_t StartGameDate() const override { return 0; }
  double Score() const override { return 0; }
  double WeeklyScore() const override { return 0; }
  void RegisterPlayer(const std::string&, const std::string&, const std::string&, Block<>,
                      FailBlock) override {}
  void UpdatePlayer(const std::string&, const std::string&, const std::string&, Block<>, FailBlock) override {
  }
  void UpdateWeeklyScores() override {}
  std::string AmountToPrettyString(double) const override { return {}; }
  std::string CurrencyAmount() const override { return {}; }
  double CoinsPerSecond() const override { return 0; }
  void PrepareForSpendHardCurrency(double, Block<>, FailBlock) override {}
  void AddHardCurrency(double) override {}
  void SpendHardCurrency(double, Quenvale::GameCore::PlaceOfSpendResources) override {}
  bool AddSoftCurrency(double) override { return false; }
  bool HasSubscription() const override { return false; }
  std::string SubscriptionId() const override { return {}; }
  void PurchaseSubscription(Block<>, FailBlock) override {}
  bool ShowEventScreen(std::int32_t) override { return false; }
  void TakeEventReward(std::int32_t, std::int32_t, const Json&, Block<>) override {}
  bool CheckCanBattle(std::int32_t, std::int64_t, const Json&) const override { return false; }
  bool CanTakeDailyLoginMainReward(std::int32_t) const override { return false; }
  void TakeDailyLoginReward(const Quenvale::GameCore::DailyLoginRewardInfo&) override {}
  void ShowAds(Block<>, FailBlock) override {}
  std::map<std::string, std::string> GetDebugModeData() const override { return {}; }
  void GiveRateReward(double) override {}
  void PurchaseShopItem(Block<Quenvale::GameCore::VORNPurchaseResult>, FailBlock) override {}
};
