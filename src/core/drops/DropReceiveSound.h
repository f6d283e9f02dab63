#pragma once

#include "core/drops/DropItemReceiver.h"
#include "sound/SoundName.h"

namespace Quenvale::GameCore::DropItems {

// Plays a sound when icons arrive: one for all that come together.
class DropReceiveSound final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  void Play();

  Engine::Ref<DropItemReceiver> receiver;
  Engine::SoundName sound;
  float pause = 0.5f;  // seconds without an icon before the sound plays again
  double lastTime = -1000;
};

}  // namespace Quenvale::GameCore::DropItems
