#pragma once

#include "motion/Motion.h"
#include "scene/Component.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// How one sector moves while the wheel rests.
class LuckyWheelSectorAnimator final : public Engine::Component {
 public:
  // The colour of the sector's edge.
  Engine::Color SectorColor() const { return currentSectorColor; }
  void SetSectorColor(Engine::Color color) { currentSectorColor = color; }
  // Whether the prize can still be won. If not, the background takes the colour of the edge, too.
  void SetItemFilled(bool isFilled) { filled = isFilled; }

  void StartIdleSequence(float scaleSize, Engine::Color targetColor);
  float StartPreparedIdleSequence(float scaleSize);  // returns the seconds until the next sector's turn
  void StopAnimation();

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, iconRect, resetTime, preparedTime, sectorImage, sectorFillImage,
                  sectorAnimationFillImage);
  }

 private:
  void TintTo(Engine::Color color, float seconds);

  Engine::Ref<Engine::SceneObject> iconRect;
  float resetTime = 0.1f;
  float preparedTime = 0.15f;
  Engine::Ref<Engine::Image> sectorImage;
  Engine::Ref<Engine::Image> sectorFillImage;
  Engine::Ref<Engine::Image> sectorAnimationFillImage;

  Engine::Color currentSectorColor;
  bool filled = true;
  Engine::Motion icon;
  Engine::Motion colors;
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
