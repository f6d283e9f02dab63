#pragma once

#include "retention/wheel/LuckyWheelFeature.h"
#include "retention/wheel/screen/SpinCylinder.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// What a button of the wheel does: pays for a roll, or spins the one that waits.
class ISpinButtonState {
 public:
  virtual ~ISpinButtonState() = default;
  virtual bool CanSpin() const = 0;  // otherwise a press ends at once with an error
  virtual bool CanPay() const { return true; }  // for a new roll; otherwise a press tells what is missing
  virtual void Spin(Block<SpinState> onSpinEnd, bool invertRotation) = 0;
};

class PaidSpin : public ISpinButtonState {
 public:
  PaidSpin(LuckyWheelFeature& wheel, SpinCylinder& cylinder) : wheel(wheel), cylinder(cylinder) {}
  bool CanSpin() const override;
  void Spin(Block<SpinState> onSpinEnd, bool invertRotation) override;

 protected:
  // Pays for a roll, without spinning it. `onEnd` gets Prepared or Error.
  virtual void Pay(Block<SpinState> onEnd) = 0;

  LuckyWheelFeature& wheel;
  SpinCylinder& cylinder;
};

// An ad for each roll.
class AdsSpin : public PaidSpin {
 public:
  using PaidSpin::PaidSpin;

 protected:
  void Pay(Block<SpinState> onEnd) override;
};

// Like AdsSpin, but only while there are ad rolls in stock.
class AdsRollsCountSpin final : public AdsSpin {
 public:
  using AdsSpin::AdsSpin;
  bool CanSpin() const override;
};

class CurrencySpin final : public PaidSpin {
 public:
  using PaidSpin::PaidSpin;
  bool CanPay() const override;

 protected:
  void Pay(Block<SpinState> onEnd) override;
};

// Uses a roll that the game has given.
class ManualSpin final : public PaidSpin {
 public:
  using PaidSpin::PaidSpin;

 protected:
  void Pay(Block<SpinState> onEnd) override;
};

// Costs nothing, and spins at the first press. The wheel uses PrepareFreeRoll instead.
class FreeSpin final : public PaidSpin {
 public:
  using PaidSpin::PaidSpin;
  void Spin(Block<SpinState> onSpinEnd, bool invertRotation) override;

 protected:
  void Pay(Block<SpinState> onEnd) override;
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
