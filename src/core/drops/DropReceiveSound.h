#pragma once

#include "core/drops/DropItemReceiver.h"
#include "sound/SoundName.h"

namespace Quenvale::GameCore::DropItems {

// Makes heard that icons arrive: once for all that come together, however many they are.
class DropReceiveSound final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  void Play();

  Engine::Ref<DropItemReceiver> receiver;
  Engine::SoundName sound;
  float pause = 0.5f;  // seconds of silence at least, between one sound and the next
  double lastTime = -1000;
};

}  // namespace Quenvale::GameCore::DropItems
