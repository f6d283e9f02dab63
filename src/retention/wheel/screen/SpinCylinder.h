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

// How a wish for a roll has ended.
enum class SpinState {
  Error = 0,
  Prepared = 1,  // it is paid for and waits
  Ended = 2      // the wheel has stopped on a prize
};

// The wheel that turns. It speeds up, then runs out until a prize lies under the pointer.
class SpinCylinder final : public Engine::Component {
 public:
  Engine::Event<const LuckyWheelItem&> OnSpinEnd;

  void AddGift(Sector& sector) { gifts.emplace_back(sector); }
  void ArrangeGifts();  // clockwise from the pointer
  const std::vector<Engine::Ref<Sector>>& Gifts() const { return gifts; }

  // Inverted, it turns clockwise. Without a prize it ends at once with an error.
  void Spin(const std::optional<LuckyWheelItem>& luckyWheelItem, Block<SpinState> onSpinEnd,
            bool invertRotation);
  // Nobody looks any more: it stops where it is, and the prize is announced all the same.
  void KillAnimation();
  bool IsSpinning() const { return currentItem.has_value(); }

  void Describe(Engine::Fields& field) override;

 private:
  float WayTo(const LuckyWheelItem& item) const;
  int SectorUnderPointer(float angle) const;  // counts on with each turn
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
  std::optional<LuckyWheelItem> currentItem;  // none: it rests
  Block<SpinState> spinEnded;
  Engine::Motion spin;
  bool clockwise = false;
  float previousAngle = 0;
  int oldSectorIndex = 0;
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
