#pragma once

#include <cstdint>

#include "motion/Motion.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "ui/widgets/ButtonShineAnimationController.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::DailyLogin {

class DailyLoginFeature;

// The badge beside a day's cell: the day's number, or a mark if it was missed or its reward taken.
class StageDayController final : public Engine::Component {
 public:
  void SetData(const DailyLoginFeature& feature, std::int32_t day);
  void UpdateView();

  void Describe(Engine::Fields& field) override;

 private:
  void GreetToday();

  Engine::Ref<Engine::SceneObject> defaultView;       // the day is still to come
  Engine::Ref<Engine::SceneObject> unlockedView;      // the day has come
  Engine::Ref<Engine::SceneObject> unlockedByAdView;  // the day was missed
  Engine::Ref<Engine::SceneObject> takenMark;
  Engine::Ref<Engine::Text> dayText;
  Engine::Color defaultTextColor;
  Engine::Color unlockedTextColor;
  Engine::Ref<Views::ButtonShineAnimationController> shineAnimation;

  const DailyLoginFeature* feature = nullptr;
  std::int32_t day = 0;
  bool animationShown = false;
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
