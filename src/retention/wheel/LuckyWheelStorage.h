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

// The wheel itself, without its screen. The player pays for a roll (PrepareRoll), spins it (SpinActiveRoll)
// and takes the prize. Until he takes it, the save holds the wheel as it was before the spin, together with
// the prize. So a player who leaves the game loses nothing, and wins the same prize when he spins again.
class LuckyWheelStorage {
 public:
  explicit LuckyWheelStorage(std::function<void()> save);  // called after changes that must not get lost
  LuckyWheelStorage(const LuckyWheelStorage&) = delete;

  Engine::Event<> OnRollsCountChanged;
  Engine::Event<> OnApplyAllRewards;  // the player has his prize
  Engine::Event<> OnItemActivated;    // all prizes are back

  // Can be called again with a new adapter. Throws if the parameters are wrong.
  void Initialize(const std::string& rawConfig, ILuckyWheelAdapter& newAdapter);

  const LuckyWheelParams& Params() const { return params; }
  const LuckyWheelState& State() const { return state; }
  const LuckyWheel::LuckyWheelTimer& LuckyWheelTimer() const { return timer; }
  std::int32_t RollPrice() const;
  bool NoActiveItems() const;
  bool IsDesignedItems() const { return state.DesignedItemsCount < params.FixedRewardCount; }
  bool ManualRollMode = false;  // if the game sets it, given rolls are used before paid ones

  void AddManualRoll();
  bool TakeManualRoll();  // takes a roll from the stock; it then waits to be spun

  void PrepareFreeRoll();  // does nothing unless the next spin is free
  // Call it once a roll is paid for. The roll then waits to be spun.
  void PrepareRoll(RollKind kind);
  // Draws a prize. Empty if no roll waits, no prize is left, or the last prize was not taken yet.
  std::optional<LuckyWheelItem> SpinActiveRoll();
  const std::optional<LuckyWheelItem>& PrizeToTake() const { return prizeToTake; }
  // Both pay PrizeToTake once, and do nothing if it is empty.
  void RewardTaken();
  void TakeDoubleReward();

  void UpdateItems();  // brings all prizes back; the timer for that goes on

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
