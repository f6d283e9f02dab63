#pragma once

#include "canvas/LayoutGroup.h"

namespace Quenvale::GameCore {

// Children on a circle about the object's pivot, the inactive ones too. Angles are degrees, against the clock
// from the right.
class RadialLayoutGroup final : public Engine::LayoutGroup {
 public:
  void ResetChildRotation();

  void Describe(Engine::Fields& field) override;

 protected:
  void MeasureHorizontally() override {}
  void MeasureVertically() override {}
  void ArrangeHorizontally() override {}
  void ArrangeVertically() override;

 private:
  std::vector<Engine::RectTransform*> AllChildren() const;

  // The children share this range, the first stands at the start angle.
  float minAngle = 0;
  float maxAngle = 360;
  float startAngle = 0;
  float fDistance = 0;
  bool autoRotateChild = false;  // each is turned by its own angle and this one
  float startElementAngle = 0;
};

}  // namespace Quenvale::GameCore
