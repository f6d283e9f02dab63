/*
 * Finds the clip for a sound type, or a random one for a tap, in two lists that are read as
 * settings.
 */
#include "game/model/sound/SoundConfig.h"

#include "application/Application.h"
#include "application/Random.h"
#include "game/model/configuration/FirstWith.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<SoundConfig> soundConfigType;
// Lives as long as the program, so GetSound can return a reference to it.
const AudioClip kSilence;

}  // namespace

void SoundData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, Type, AudioClip);
}

void TapSoundData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, TapType, AudioClip);
}

const AudioClip& SoundConfig::GetSound(SoundType type) const {
  if (type == SoundType::Default) return kSilence;
  return GetFirstWith(sounds, &SoundData::Type, type).AudioClip;
}

const AudioClip& SoundConfig::GetRandomTapSound() const {
  // With four entries `last` is 3 and the index is 0, 1 or 2; with one entry it is 0.
  const int last = static_cast<int>(tapSound.size()) - 1;
  return tapSound.at(Engine::The<Engine::Random>().Whole(0, last)).AudioClip;
}

void SoundConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  ENGINE_FIELDS(field, sounds, tapSound);
}

}  // namespace Quenvale::Emberfield::Model
