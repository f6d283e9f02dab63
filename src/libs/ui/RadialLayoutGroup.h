#pragma once

#include "canvas/LayoutGroup.h"

namespace Quenvale::GameCore {

// Arranges all children, even inactive ones, on a circle around the object's pivot. Angles are degrees,
// counterclockwise from the right.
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

  // Children are spread over maxAngle - minAngle degrees, beginning at startAngle.
  float minAngle = 0;
  float maxAngle = 360;
  float startAngle = 0;
  float fDistance = 0;
  bool autoRotateChild = false;  // turns each child by its angle plus startElementAngle
  float startElementAngle = 0;
};

}  // namespace Quenvale::GameCore
