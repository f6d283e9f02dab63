#pragma once

#include "scene/Component.h"

namespace Quenvale::GameCore {

// Adapts the drag threshold to the density of the screen, and then removes itself.
class DragCorrector final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, basePPI); }

 protected:
  void OnStart() override;

 private:
  int basePPI = 210;  // for which the threshold was chosen
};

}  // namespace Quenvale::GameCore
