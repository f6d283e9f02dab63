#pragma once

#include "events/Event.h"
#include "game/model/IManager.h"
#include "retention/wheel/ILuckyWheelAdapter.h"

namespace Quenvale::Emberfield::Model {
class IGameMediator;
}

namespace Quenvale::Emberfield::LuckyWheel {

// The game's side of the lucky wheel: shows its ads, pays its prizes and counts them.
class LuckyWheelManager final : public Model::IManager,
                                public GameCore::Features::LuckyWheel::ILuckyWheelAdapter {
 public:
  using LuckyWheelItem = GameCore::Features::LuckyWheel::LuckyWheelItem;

  explicit LuckyWheelManager(Model::IGameMediator& gameMediator) : gameMediator(gameMediator) {}
  Engine::Event<> OnSpun;  // and its prize was taken

  Engine::Task<> Initialize() override;

  bool HasFreeSpin() const;

  bool IsFreeSpin() const override;  // the first one ever
  void TellWhatIsMissing(double price) override;
  void ShowAds(GameCore::Block<> onSuccess, GameCore::FailBlock onFail) override;
  std::string GetPrizeLocalizationKey(const LuckyWheelItem& item) const override;
  void TakeReward(const LuckyWheelItem& item) override { Pay(item, 1); }
  void TakeDoubleReward(const LuckyWheelItem& item, double multiplier) override { Pay(item, multiplier); }
  double CalculateAmountGold() const override;  // what the stage's boss pays

 private:
  void Pay(const LuckyWheelItem& item, double multiplier);

  Model::IGameMediator& gameMediator;
  bool hasWheel = false;
};

}  // namespace Quenvale::Emberfield::LuckyWheel
