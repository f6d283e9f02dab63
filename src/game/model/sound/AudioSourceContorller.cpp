/*
 * Connects SoundManager's events to the engine's sound output when the component starts. Requests
 * to play are passed on, and the on/off events are negated because the engine takes mute flags.
 */
#include "game/model/sound/AudioSourceContorller.h"

#include "application/Application.h"
#include "core/host/QVGC.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "game/model/IGameMediator.h"
#include "game/model/sound/SoundManager.h"
#include "scene/ComponentType.h"
#include "sound/Sound.h"
#include "ui/settings/SettingsFeature.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::ComponentType<AudioSourceContorller> audioSourceContorllerType;

}  // namespace

void AudioSourceContorller::OnStart() {
  auto& root = GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root);
  SoundManager& soundManager = root.Get<IGameMediator>()->SoundManager();
  auto& sound = Engine::The<Engine::Sound>();

  // The captured reference stays valid after OnStart returns, since it refers to the engine's
  // object and not to a local one.
  soundManager.OnPlyaMusic.Add(*this, [&sound](const AudioClip& clip) { sound.PlayMusic(clip); });
  soundManager.OnPlaySound.Add(*this, [&sound](const AudioClip& clip) { sound.Play(clip); });
  soundManager.OnMusicChange.Add(*this, [&sound](bool isOn) { sound.SetMusicMuted(!isOn); });
  soundManager.OnSoundChange.Add(*this, [&sound](bool isOn) { sound.SetEffectsMuted(!isOn); });
  // Comes after the subscriptions, because an event raised during this call reaches only handlers
  // that were already added.
  soundManager.PlayMusic(SoundType::MainMusic);

  const auto& settings =
      *GameCore::Features::Settings::SettingsFeatureExtensions::Settings(*GameCore::QVGC::Features());
  // The handlers above only hear of later changes, so the present settings are applied once here.
  sound.SetMusicMuted(!settings.MusicEnabled());
  sound.SetEffectsMuted(!settings.SfxEnabled());
}

}  // namespace Quenvale::Emberfield::Model
