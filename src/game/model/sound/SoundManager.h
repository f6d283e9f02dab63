#pragma once

#include "events/Event.h"
#include "game/model/IManager.h"
#include "game/model/sound/SoundConfig.h"

namespace Quenvale::Emberfield::Model {

class IGameMediator;

// Asks for sounds and music. AudioSourceContorller plays them.
class SoundManager final : public IManager {
 public:
  explicit SoundManager(IGameMediator& gameMediator) : gameMediator(gameMediator) {}

  Engine::Event<AudioClip> OnPlaySound;
  Engine::Event<AudioClip> OnPlyaMusic;
  Engine::Event<bool> OnMusicChange;  // the player switched it on or off
  Engine::Event<bool> OnSoundChange;

  Engine::Task<> Initialize() override;

  void PlaySound(SoundType type);
  void PlayMusic(SoundType type);
  void PlayTapSound();
  void OnMusicStateChange(bool state) { OnMusicChange.Raise(state); }
  void OnSoundStateChange(bool state) { OnSoundChange.Raise(state); }

 private:
  IGameMediator& gameMediator;
  const SoundConfig* config = nullptr;
};

}  // namespace Quenvale::Emberfield::Model
