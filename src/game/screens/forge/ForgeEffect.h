#pragma once

#include "events/Event.h"
#include "scene/Component.h"
#include "skeletons/SkeletonPlayer.h"

namespace Quenvale::Emberfield::UI::Forge {

// Plays the forge's hammer and sparks. Its object is active only while they play: closing the screen ends
// them.
class ForgeEffect final : public Engine::Component {
 public:
  Engine::Event<> Finished;  // not if the screen was closed before

  void Play();
  bool IsPlaying() const;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, forge); }

 protected:
  void OnDisabled() override;

 private:
  Engine::Ref<Engine::SkeletonPlayer> forge;
};

}  // namespace Quenvale::Emberfield::UI::Forge
