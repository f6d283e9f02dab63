#include "retention/wheel/screen/SpinButtonStates.h"

#include "core/adapters/IGameAdapter.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/host/QVGC.h"
#include "core/results/DelegateUtils.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

using DelegateUtils::SafeInvoke;

namespace {

IGameAdapter& TheGame() {
  return *QVGC::Features()->GetFeature<CoreDefaults::CoreDefaultsFeature>().GameAdapter();
}

// The game answers at once.
bool HasEnough(double price) {
  bool hasEnough = false;
  TheGame().PrepareForSpendHardCurrency(price, [&] { hasEnough = true; }, {});
  return hasEnough;
}

}  // namespace

bool PaidSpin::CanSpin() const {
  const LuckyWheelStorage& storage = wheel.Storage();
  return !cylinder.IsSpinning() && !wheel.IsWaitingForAds() && !storage.PrizeToTake() &&
         !storage.NoActiveItems();
}

void PaidSpin::Spin(Block<SpinState> onSpinEnd, bool invertRotation) {
  if (!CanSpin()) return SafeInvoke(onSpinEnd, SpinState::Error);
  LuckyWheelStorage& storage = wheel.Storage();
  if (!storage.State().HaveActiveRoll) return Pay(std::move(onSpinEnd));
  cylinder.Spin(storage.SpinActiveRoll(), std::move(onSpinEnd), invertRotation);
}

void AdsSpin::Pay(Block<SpinState> onEnd) {
  wheel.PrepareAdsRoll([onEnd] { SafeInvoke(onEnd, SpinState::Prepared); },
                       [onEnd](std::int64_t, const std::string&) { SafeInvoke(onEnd, SpinState::Error); });
}

bool AdsRollsCountSpin::CanSpin() const {
  return AdsSpin::CanSpin() && wheel.Storage().State().RollCounter.CurrentRollsCount() > 0;
}

bool CurrencySpin::CanPay() const {
  return HasEnough(wheel.Storage().RollPrice());
}

void CurrencySpin::Pay(Block<SpinState> onEnd) {
  if (!CanPay()) {
    wheel.TellWhatIsMissing(wheel.Storage().RollPrice());
    return SafeInvoke(onEnd, SpinState::Error);
  }
  TheGame().SpendHardCurrency(wheel.Storage().RollPrice(), PlaceOfSpendResources::LuckyWheel);
  wheel.Storage().PrepareRoll(RollKind::HardCurrency);
  SafeInvoke(onEnd, SpinState::Prepared);
}

void ManualSpin::Pay(Block<SpinState> onEnd) {
  SafeInvoke(onEnd, wheel.Storage().TakeManualRoll() ? SpinState::Prepared : SpinState::Error);
}

void FreeSpin::Spin(Block<SpinState> onSpinEnd, bool invertRotation) {
  if (!wheel.Storage().State().HaveActiveRoll) Pay({});
  PaidSpin::Spin(std::move(onSpinEnd), invertRotation);
}

void FreeSpin::Pay(Block<SpinState>) {
  wheel.Storage().PrepareRoll(RollKind::Manual);
}

}  // namespace Quenvale::GameCore::Features::LuckyWheel
