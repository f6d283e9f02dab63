#include "retention/daily/ProgressController.h"

#include <algorithm>

namespace Quenvale::GameCore::Features::DailyLogin {

void ProgressController::Inject(const DailyLoginFeature& newFeature) {
  feature = &newFeature;
  UpdateViews();
}

void ProgressController::SlideTo(float share) {
  slide.Stop();
  slider->SetShare(0);
  slide = Engine::Animate(*this).InRealTime().To(*slider, &Engine::Slider::Share, &Engine::Slider::SetShare,
                                                 std::clamp(share, 0.0f, 1.0f), animationTime);
}

void ProgressController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, sizeOffset, elementSize, elementsSpacingSize, animationTime, slider);
}

}  // namespace Quenvale::GameCore::Features::DailyLogin
