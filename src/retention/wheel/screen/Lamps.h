#pragma once

#include <vector>

#include "scene/Component.h"
#include "scene/Template.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

class Lamps final : public Engine::Component {
 public:
  enum class Show {
    Alternate,  // every second one, in turn
    Run,        // around the wheel
    Flash       // all at once
  };
  void SetShow(Show newShow) { show = newShow; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, lampTemplate, lampCount, radius); }

 protected:
  void OnCreated() override;

 private:
  void OnFrame() override;
  bool IsLit(int lamp) const;

  Engine::Template lampTemplate;  // with its light as a child "Light"
  int lampCount = 16;
  float radius = 150;

  std::vector<Engine::Ref<Engine::SceneObject>> lights;
  Show show = Show::Alternate;
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
