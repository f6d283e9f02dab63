#pragma once

#include "motion/Motion.h"
#include "scene/Component.h"
#include "widgets/Image.h"
#include "widgets/ScrollView.h"

namespace Quenvale::GameCore::Features::Quests {

// Darkens the left edge of a strip of rewards once some rewards are scrolled out there.
class QuestsRewardsShadowController final : public Engine::Component {
 public:
  void ResetView();  // scrolls back to the start

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, rewardsScroll, scrollShadow); }

 protected:
  void OnCreated() override;

 private:
  void OnScrollUpdated();

  Engine::Ref<Engine::ScrollView> rewardsScroll;
  Engine::Ref<Engine::Image> scrollShadow;
  Engine::Motion shadowFadeTween;
  float shownFade = 0;
};

}  // namespace Quenvale::GameCore::Features::Quests
