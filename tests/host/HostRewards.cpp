// The rewards of the host's quests and their chests: { "type": "crystals", "amount": 5 }, with any currency
// of the wallet. Their pictures are set in assets/settings/host/rewards.json.

#include <utility>

#include "core/drops/CoreDropItemData.h"
#include "core/drops/DropItemSystemFeature.h"
#include "core/rewards/RewardsFeature.h"
#include "host/HostButton.h"
#include "host/HostGame.h"
#include "input/Input.h"

namespace Host {
namespace {

using namespace Quenvale::GameCore::Features::Rewards;
namespace DropItems = Quenvale::GameCore::DropItems;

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

// Flies from the finger to its counter.
class Gift final : public DropItems::CoreDropItemData {
 public:
  explicit Gift(Engine::SpriteHandle icon)
      : CoreDropItemData(Engine::The<Engine::Input>().PointerPosition()), icon(std::move(icon)) {}

  std::int32_t MinItemsCount() const override { return 3; }
  std::int32_t MaxItemsCount() const override { return 6; }
  Engine::SpriteHandle Icon() const override { return icon; }

 private:
  Engine::SpriteHandle icon;
};

const HostButton crystals("Wallet", "50 crystals", [] { Give("crystals", 50); });
const HostButton tickets("Wallet", "3 tickets", [] { Give("tickets", 3); });

}  // namespace

void Give(const std::string& currency, double amount) {
  Engine::The<Wallet>().Add(currency, amount);
  DropItems::DropItemSystemFeature::ActiveSystem()->DropItem(Gift(Wallet::PictureOf(currency)));
}

}  // namespace Host
