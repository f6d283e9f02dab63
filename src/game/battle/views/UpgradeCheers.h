#pragma once

#include <cstdint>
#include <map>

#include "game/battle/views/WorldCameraController.h"
#include "scene/Template.h"

namespace Quenvale::Emberfield::ECS {

// Shows on the tower that a hero has grown. If a screen covers the fight, this waits until it is gone.
class UpgradeCheers final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, effect); }

 protected:
  void OnStart() override;

 private:
  struct Growth {
    std::int32_t form = 0;
    std::int32_t level = 0;
    bool operator==(const Growth&) const = default;
  };

  void OnFrame() override;
  void Remember();
  void Cheer(Engine::SceneObject& hero) const;

  Engine::Template effect;
  Engine::Ref<WorldCameraController> camera;
  std::map<std::int32_t, Growth> shown;  // by slot
  bool hasNews = false;
};

}  // namespace Quenvale::Emberfield::ECS
