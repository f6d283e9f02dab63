#pragma once

#include <cstdint>
#include <vector>

#include "game/model/sound/SoundType.h"
#include "libs/model/BaseConfig.h"
#include "sound/SoundName.h"

namespace Quenvale::Emberfield::Model {

using AudioClip = Engine::SoundName;

struct SoundData {
  SoundType Type{};
  Model::AudioClip AudioClip;

  void Describe(Engine::Fields& field);
};

enum class TapSoundType : std::int32_t { TapVerFirst = 1, TapVerSecond = 2, TapVerThird = 3 };
ENGINE_NAMES(TapSoundType, TapVerFirst, TapVerSecond, TapVerThird)

struct TapSoundData {
  TapSoundType TapType{};
  Model::AudioClip AudioClip;

  void Describe(Engine::Fields& field);
};

class SoundConfig final : public CustomEditor::Models::BaseConfig {
 public:
  std::vector<SoundData> sounds;
  std::vector<TapSoundData> tapSound;

  // Silence for SoundType::Default. Throws if another type has no sound.
  const AudioClip& GetSound(SoundType type) const;
  // Never gives the last entry of `tapSound`, unless it is the only one.
  const AudioClip& GetRandomTapSound() const;

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
