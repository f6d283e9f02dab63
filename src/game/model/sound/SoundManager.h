#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/IManager.h"
#include "game/model/configuration/Configuration.h"

namespace Quenvale::Emberfield::Model {
enum class SoundType : std::int32_t { Default = 0, Tap = 1, BigTap = 13 };
ENGINE_NAMES(SoundType, Default, Tap, BigTap)
class SoundManager {
 public:
  std::vector<SoundType> played;
  int taps = 0;
  void PlaySound(SoundType t) { played.push_back(t); }
  void PlayTapSound() { ++taps; }
};
}  // namespace Quenvale::Emberfield::Model
