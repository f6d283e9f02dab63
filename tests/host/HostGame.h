#pragma once

#include "core/host/AppController.h"
#include "core/host/QVGC.h"
#include "host/HostPlayer.h"
#include "host/Wallet.h"
#include "host/gifts/Stock.h"
#include "support/FakeGameAdapter.h"
#include "ui/screens/controllers/PanelsController.h"

namespace Host {

// The game, as the framework sees it: a player, and a wallet of which the crystals are the hard currency.
class HostGameAdapter final : public FakeGameAdapter {
 public:
  Engine::Lifetime lifetime;

  HostGameAdapter();

  std::string AmountToPrettyString(double amount) const override;
  std::string CurrencyAmount() const override { return AmountToPrettyString(Crystals()); }
  void PrepareForSpendHardCurrency(double amount, Block<> onSuccess, FailBlock onFail) override;
  void AddHardCurrency(double amount) override;
  void SpendHardCurrency(double amount, Quenvale::GameCore::PlaceOfSpendResources place) override;
  bool AddSoftCurrency(double amount) override;
  void GiveClanBattleReward(std::int32_t battlePosition) override;
  void GiveClanTopReward(std::int32_t topPosition) override;

  // What clan mates give each other, see gifts/.
  std::vector<GameResource> CreateResourceList() override { return Stock::All(); }
  void GetInGameResourceDependInfo(std::int32_t, std::int64_t id, std::int32_t,
                                   Block<Quenvale::GameCore::ResourceDependInfo> onSuccess) override {
    onSuccess(Stock::IngredientsOf(id));
  }
  bool IsAvailableResource(const GameResource&) const override { return true; }
  bool IsAvailableResource(std::int32_t, std::int64_t) const override { return true; }
  double GetCurrentAmountOfResources(const GameResource& resource) const override {
    return Stock::Amount(resource.id);
  }
  double GetRequestingAmountOfResources(const GameResource&) const override { return Stock::kRequested; }
  bool CanSpendResource(std::int32_t, std::int64_t id, double amount) const override {
    return Stock::Amount(id) >= amount;
  }
  bool AddResource(std::int32_t, std::int64_t id, double amount) override { return Stock::Add(id, amount); }
  bool SpendResource(std::int32_t, std::int64_t id, double amount) override {
    return Stock::Take(id, amount);
  }
  double CoinsPerSecond() const override { return 2; }

  bool ShowEventScreen(std::int32_t eventType) override;
  bool CheckCanBattle(std::int32_t eventType, std::int64_t endDate, const Engine::Json& reward) const override;
  void TakeEventReward(std::int32_t eventType, std::int32_t place, const Engine::Json& reward,
                       Block<> onSuccess) override;

  std::string PlayerId() const override { return Player().record.Id; }
  std::string PlayerKey() const override { return Player().record.PrivateKey; }
  std::string Nickname() const override { return Player().record.Nick; }
  std::string Icon() const override { return Player().record.Icon; }
  std::string Country() const override { return Player().record.Country; }
  std::int64_t StartGameDate() const override { return Player().record.RegisterDate; }
  double Score() const override { return Engine::The<Wallet>().Amount("score"); }
  std::int64_t Spheres() const override { return Player().record.Spheres; }
  Quenvale::GameCore::ActiveBadge ActiveBadge() const override { return Player().record.ActiveBadge; }
  void SetActiveBadge(const Quenvale::GameCore::ActiveBadge& badge) override {
    Player().record.ActiveBadge = badge;
  }
  std::vector<Quenvale::GameCore::PlayerBadge> UnlockedBadges() const override {
    return Player().record.UnlockedBadges;
  }
  void SetUnlockedBadges(std::vector<Quenvale::GameCore::PlayerBadge> badges) override {
    Player().record.UnlockedBadges = std::move(badges);
  }
  void RegisterPlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                      Block<> onSuccess, FailBlock onFail) override {
    Player().Show(nickname, icon, country, onSuccess, onFail);
  }
  void UpdatePlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                    Block<> onSuccess, FailBlock onFail) override {
    Player().Show(nickname, icon, country, onSuccess, onFail);
  }

 private:
  static HostPlayer& Player() { return Engine::The<HostPlayer>(); }
  static double Crystals() { return Engine::The<Wallet>().Amount("crystals"); }
};

// Starts the framework as a game does, and then shows the host's screen.
class HostGame final : public Quenvale::GameCore::AppController {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void InitGame(Quenvale::GameCore::Block<Quenvale::GameCore::IGameAdapter*> onSuccess,
                Quenvale::GameCore::FailBlock onFail) override;
  void LaunchGame() override { screen->SetActive(true); }

 private:
  Engine::Ref<Engine::SceneObject> screen;
  HostGameAdapter adapter;
};

// Opens a panel of the host's own. One that opens from the clans' pages needs ScreenType::Clans to lie above
// them.
using Quenvale::GameCore::Features::Screens::ScreenType;
void OpenPanel(const std::string& templateName, ScreenType layer = ScreenType::Core);

// Adds to the wallet, and lets icons fly to its counter.
void Give(const std::string& currency, double amount);

template <class Feature>
Feature& GetFeature() {
  return Quenvale::GameCore::QVGC::Features()->GetFeature<Feature>();
}

}  // namespace Host
