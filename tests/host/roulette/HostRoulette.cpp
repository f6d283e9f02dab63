// The host's roulette: that of assets/parameters/roulette_defaults.json. Its seasons take turns.

#include "core/results/DelegateUtils.h"
#include "host/HostButton.h"
#include "host/HostGame.h"
#include "host/roulette/HostStore.h"
#include "host/roulette/WalletPrize.h"
#include "shelf/roulette/RouletteFeature.h"
#include "ui/screens/ScreensFeature.h"

namespace Host {
namespace {

using namespace Quenvale::GameCore;
using namespace Features;
using namespace Roulette;

constexpr const char* kTutorial = "roulette tutorial";

class HostRoulette final : public IRouletteAdapter {
 public:
  bool CanTakeMainReward(const RouletteReward& reward) override {
    const WalletPrize prize(reward.AdditionalInfo);
    return !prize.once || wallet.Amount(prize.currency) == 0;
  }
  void TakeReward(const RouletteReward& reward, std::int32_t, RouletteRewardSource) override {
    const WalletPrize prize(reward.AdditionalInfo);
    wallet.Add(prize.currency, prize.amount);
  }

  double GetTickets() override { return wallet.Amount("tickets"); }
  double GetHardCurrency() override { return wallet.Amount("crystals"); }
  void TakeTickets(std::int32_t amount, Block<> onSuccess, FailBlock onFail) override {
    wallet.Take("tickets", amount) ? DelegateUtils::SafeInvoke(onSuccess) : DelegateUtils::SafeInvoke(onFail);
  }
  void ShowStore(Block<> onSuccess) override { HostStore::Open(std::move(onSuccess)); }

  void CheckSeasons() override {
    auto& roulette = GetFeature<RouletteFeature>();
    if (roulette.SecondsToEnd() > 0 && !roulette.Season().empty()) return;
    roulette.TriggerRoulette(roulette.Season() == "harvest" ? RouletteFeature::DefaultSeason : "harvest");
  }

  bool ShownTutorial() override { return wallet.Amount(kTutorial) > 0; }
  void SetShownTutorial() override {
    if (!ShownTutorial()) wallet.Add(kTutorial, 1);
  }

 private:
  Wallet& wallet = Engine::The<Wallet>();
};

const HostSetup setup([] { GetFeature<RouletteFeature>().Initialize(Engine::The<HostRoulette>()); });

const HostButton open("Roulette", "Spin", [] {
  Engine::The<HostRoulette>().CheckSeasons();
  GetFeature<Screens::ScreensFeature>().CoreScreensSystem().OpenRoulettePanel();
});
const HostButton chests("Roulette", "Chests", [] {
  Engine::The<HostRoulette>().CheckSeasons();
  GetFeature<Screens::ScreensFeature>().CoreScreensSystem().OpenRouletteProgressPanel();
});

}  // namespace
}  // namespace Host
