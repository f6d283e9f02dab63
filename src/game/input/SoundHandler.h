#pragma once

#include "game/model/sound/SoundManager.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield {

// Plays the sound of a button's clicks. It only needs an InputHandler on the same object.
class SoundHandler final : public Engine::Component {
 public:
  void SetPressed();
  void PlaySound() const;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  Model::SoundType type{};
  bool isPressable = false;  // for a switch: every second click is silent
  bool isPressed = false;
};

}  // namespace Quenvale::Emberfield
