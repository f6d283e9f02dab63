#pragma once

#include "game/model/sound/SoundManager.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield {

// The sound of a button's clicks. It stands beside the button's InputHandler and needs nobody.
class SoundHandler final : public Engine::Component {
 public:
  void SetPressed();
  void PlaySound() const;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  Model::SoundType type{};
  bool isPressable = false;  // a button that can be pressed in is silent at every second click
  bool isPressed = false;
};

}  // namespace Quenvale::Emberfield
