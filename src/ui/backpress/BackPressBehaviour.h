#pragma once

#include "scene/Component.h"
#include "ui/backpress/BackPressFeature.h"

namespace Quenvale::GameCore::Features::BackPress {

// Checks the back key in every frame while it is enabled.
class BackPressBehaviour final : public Engine::Component {
 public:
  void Inject(BackPressFeature& backPressFeature) { feature = backPressFeature; }

 private:
  void OnFrame() override;

  Engine::Ref<BackPressFeature> feature;
};

}  // namespace Quenvale::GameCore::Features::BackPress
