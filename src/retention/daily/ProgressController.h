#pragma once

#include "motion/Motion.h"
#include "scene/Component.h"
#include "widgets/Slider.h"

namespace Quenvale::GameCore::Features::DailyLogin {

class DailyLoginFeature;

// Shows beside the days how far the player has come.
class ProgressController : public Engine::Component {
 public:
  void Inject(const DailyLoginFeature& newFeature);
  void UpdateViews() { Run(UpdateSlider()); }

  void Describe(Engine::Fields& field) override;

 protected:
  const DailyLoginFeature& Feature() const { return *feature; }
  virtual Engine::Task<> UpdateSlider() = 0;
  void SlideTo(float share);  // starts at 0 each time

  float sizeOffset = 18;  // before the first day
  float elementSize = 72;
  float elementsSpacingSize = 18;
  float animationTime = 1;
  Engine::Motion slide;

 private:
  Engine::Ref<Engine::Slider> slider;
  const DailyLoginFeature* feature = nullptr;
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
