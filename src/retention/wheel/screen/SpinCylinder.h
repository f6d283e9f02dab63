#pragma once

#include <optional>
#include <vector>

#include "core/results/Callbacks.h"
#include "events/Event.h"
#include "motion/Motion.h"
#include "retention/wheel/LuckyWheelItem.h"
#include "retention/wheel/screen/LuckyWheelAnimator.h"
#include "retention/wheel/screen/Sector.h"
#include "sound/SoundName.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// The outcome of an attempt to spin.
enum class SpinState {
  Error = 0,
  Prepared = 1,  // a roll is paid for and waits
  Ended = 2      // the wheel has stopped on a prize
};

// The wheel that turns. It speeds up, then slows down until the prize lies under the pointer.
class SpinCylinder final : public Engine::Component {
 public:
  Engine::Event<const LuckyWheelItem&> OnSpinEnd;

  void AddGift(Sector& sector) { gifts.emplace_back(sector); }
  void ArrangeGifts();  // clockwise from the pointer
  const std::vector<Engine::Ref<Sector>>& Gifts() const { return gifts; }

  // With `invertRotation` the wheel turns clockwise. Without a prize, `onSpinEnd` gets an error at once.
  void Spin(const std::optional<LuckyWheelItem>& luckyWheelItem, Block<SpinState> onSpinEnd,
            bool invertRotation);
  // Called when the screen closes: the wheel stops where it is, and OnSpinEnd is raised at once.
  void KillAnimation();
  bool IsSpinning() const { return currentItem.has_value(); }

  void Describe(Engine::Fields& field) override;

 private:
  float WayTo(const LuckyWheelItem& item) const;
  int SectorUnderPointer(float angle) const;  // doesn't start again at 0 after a full turn
  void Turn(float angle);
  void CheckPointer(float angle);
  void End();

  Engine::Ref<Engine::SceneObject> pointer;
  Engine::Ref<Engine::SceneObject> center;
  Engine::Ref<LuckyWheelAnimator> animator;
  float giftDistance = 0;  // from the middle
  std::int32_t rotateCount = 10;
  float startTime = 1;
  float stopTime = 3;
  Engine::SoundName startSound;
  Engine::SoundName tickSound;  // at each edge of a sector
  Engine::SoundName stopSound;

  std::vector<Engine::Ref<Sector>> gifts;
  std::optional<LuckyWheelItem> currentItem;  // empty: the wheel rests
  Block<SpinState> spinEnded;
  Engine::Motion spin;
  bool clockwise = false;
  float previousAngle = 0;
  int oldSectorIndex = 0;
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
