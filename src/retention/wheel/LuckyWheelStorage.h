#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

#include "data/Json.h"
#include "events/Event.h"
#include "retention/wheel/ILuckyWheelAdapter.h"
#include "retention/wheel/LuckyWheelParams.h"
#include "retention/wheel/LuckyWheelState.h"
#include "retention/wheel/LuckyWheelTimer.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

enum class RollKind { Ads, HardCurrency, Manual };

// The wheel itself, without its screen. Somebody pays for a roll (PrepareRoll), spins it (SpinActiveRoll) and
// takes the prize. Until then the save holds the wheel as it was before the spin, together with the prize:
// who leaves meanwhile loses nothing, and wins the same when he spins again.
class LuckyWheelStorage {
 public:
  explicit LuckyWheelStorage(std::function<void()> save);  // called when something has to last
  LuckyWheelStorage(const LuckyWheelStorage&) = delete;

  Engine::Event<> OnRollsCountChanged;
  Engine::Event<> OnApplyAllRewards;  // the player has his prize
  Engine::Event<> OnItemActivated;    // all prizes are back

  // Also for a game that was made anew. Throws if there is something wrong with the parameters.
  void Initialize(const std::string& rawConfig, ILuckyWheelAdapter& newAdapter);

  const LuckyWheelParams& Params() const { return params; }
  const LuckyWheelState& State() const { return state; }
  const LuckyWheel::LuckyWheelTimer& LuckyWheelTimer() const { return timer; }
  std::int32_t RollPrice() const;
  bool NoActiveItems() const;
  bool IsDesignedItems() const { return state.DesignedItemsCount < params.FixedRewardCount; }
  bool ManualRollMode = false;  // up to the game

  void AddManualRoll();
  bool TakeManualRoll();  // out of the stock; it waits then

  void PrepareFreeRoll();  // if the player is owed one
  // It is paid for, and waits until it is spun.
  void PrepareRoll(RollKind kind);
  // None while no roll or no prize is there, or the last prize was not taken yet.
  std::optional<LuckyWheelItem> SpinActiveRoll();
  const std::optional<LuckyWheelItem>& PrizeToTake() const { return prizeToTake; }
  // Each prize is paid once: without one these do nothing.
  void RewardTaken();
  void TakeDoubleReward();

  void UpdateItems();  // all prizes are back before their time; that runs on

  Engine::Json ToJson() const { return Engine::ToJson(stateBeforeSpin ? *stateBeforeSpin : state); }
  void FromJson(const Engine::Json& node);

  Engine::Lifetime lifetime;

 private:
  void FillItems();
  void ResetProgress();
  void AddRolls(std::int64_t number);
  void SetAmountGoldReward();
  void UseActiveRoll();
  LuckyWheelItem& GetItemByProbability(bool byPriority);
  std::size_t GetItemIndex(bool byPriority) const;
  void EndSpin(const std::function<void(const LuckyWheelItem&)>& pay);

  const std::function<void()> save;
  ILuckyWheelAdapter* adapter = nullptr;
  LuckyWheelParams params;
  LuckyWheelState state;
  std::optional<LuckyWheelState> stateBeforeSpin;  // as long as there is a prize to take
  std::optional<LuckyWheelItem> prizeToTake;
  LuckyWheel::LuckyWheelTimer timer{state};
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
