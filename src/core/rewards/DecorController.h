#pragma once

#include <vector>

#include "scene/Component.h"

namespace Quenvale::GameCore::Features::Rewards {

class DecorController : public Engine::Component {
 public:
  virtual void SetDecorationsActive(bool active);

  void Describe(Engine::Fields& field) override;

 private:
  std::vector<Engine::Ref<Engine::SceneObject>> decorations;
};

}  // namespace Quenvale::GameCore::Features::Rewards
