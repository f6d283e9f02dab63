// What quests, chests and prizes can give here: { "type": "crystals", "amount": 5 }, for everything that the
// wallet counts. How each looks stands in assets/settings/host/rewards.json.

#include "core/rewards/RewardsFeature.h"
#include "host/HostButton.h"
#include "host/HostGame.h"

namespace Host {
namespace {

using namespace Quenvale::GameCore::Features::Rewards;

class WalletReward final : public IRewardWithAmount {
 public:
  const std::string& Type() const override { return type; }
  double Amount() const override { return amount; }
  double Multiplier() const override { return 1; }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, type, amount); }

 private:
  std::string type;
  double amount = 0;
};

class HostRewards final : public IRewardsFactory, public IRewardsAdapter {
 public:
  std::shared_ptr<const IReward> CreateReward(const Engine::Json& data) override {
    auto reward = std::make_shared<WalletReward>();
    Engine::ReadStrictly(data, *reward, "reward");
    return reward;
  }

  void TakeRewards(const RewardSet& rewardSet) override {
    for (const auto& reward : rewardSet.Rewards) {
      const auto& taken = dynamic_cast<const WalletReward&>(*reward);
      Engine::The<Wallet>().Add(taken.Type(), taken.Amount());
    }
  }
};

const HostSetup setup([] {
  auto& rewards = Engine::The<HostRewards>();
  GetFeature<RewardsFeature>().InitializeServices(rewards, rewards);
});

const HostButton crystals("Wallet", "50 crystals", [] { Engine::The<Wallet>().Add("crystals", 50); });
const HostButton tickets("Wallet", "3 tickets", [] { Engine::The<Wallet>().Add("tickets", 3); });

}  // namespace
}  // namespace Host
