#include "core/drops/DropReceiveSound.h"

#include "application/Application.h"
#include "frame/Clock.h"
#include "scene/ComponentType.h"
#include "sound/Sound.h"

namespace Quenvale::GameCore::DropItems {
namespace {

const Engine::ComponentType<DropReceiveSound> dropReceiveSoundType;

}  // namespace

void DropReceiveSound::OnStart() {
  receiver->OnItemDelivered.Add(*this, [this] { Play(); });
}

// Each icon restarts the pause, so a stream of coins plays the sound only at its start.
void DropReceiveSound::Play() {
  const double now = Engine::The<Engine::Clock>().RealTime();
  if (now - lastTime >= pause) Engine::The<Engine::Sound>().Play(sound);
  lastTime = now;
}

void DropReceiveSound::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, receiver, sound, pause);
}

}  // namespace Quenvale::GameCore::DropItems
