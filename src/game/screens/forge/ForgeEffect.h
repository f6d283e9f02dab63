#pragma once

#include "events/Event.h"
#include "scene/Component.h"
#include "skeletons/SkeletonPlayer.h"

namespace Quenvale::Emberfield::UI::Forge {

// The hammer strikes and sparks fly. Its object is active only meanwhile, and not when its screen opens
// again.
class ForgeEffect final : public Engine::Component {
 public:
  Engine::Event<> Finished;  // never if the screen was closed before

  void Play();
  bool IsPlaying() const;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, forge); }

 protected:
  void OnDisabled() override;

 private:
  Engine::Ref<Engine::SkeletonPlayer> forge;
};

}  // namespace Quenvale::Emberfield::UI::Forge
