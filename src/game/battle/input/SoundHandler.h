#pragma once

#include "events/Event.h"
#include "game/model/sound/SoundManager.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield::Model {
class IGameMediator;
}

namespace Quenvale::Emberfield {

// The sound of a button's clicks.
class SoundHandler final : public Engine::Component {
 public:
  // A button that can be pressed in is silent at every second click. Screens may call it at each opening.
  void Init(Model::IGameMediator& gameMediator, bool isPressable);
  void SetPressed();
  void PlaySound(Model::IGameMediator& gameMediator) const;

  void Describe(Engine::Fields& field) override;

 private:
  Model::SoundType type{};
  bool isPressed = false;
  bool isPressable = false;
  Engine::Subscription clicks;
};

}  // namespace Quenvale::Emberfield
