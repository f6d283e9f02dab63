#pragma once

#include <string>

#include "canvas/CanvasGroup.h"
#include "motion/Ease.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// Says in a few words what a switch has just done, and fades away by itself.
class HintController final : public Engine::Component {
 public:
  void ShowHint(bool status, const std::string& enabledKey, const std::string& disabledKey);

  void Describe(Engine::Fields& field) override;

 private:
  bool inverseHint = true;  // if true, ShowHint(true, ...) shows the text of `disabledKey`
  Engine::Ref<Engine::Text> hintText;
  Engine::Ref<Engine::CanvasGroup> group;
  Engine::Ref<Engine::SceneObject> hintRoot;
  Engine::Pace easeType = Engine::Ease::InOutQuad;
  float animationTime = 0.3f;
  float delayTime = 2;
};

}  // namespace Quenvale::Clans
