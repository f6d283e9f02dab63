#pragma once

#include <array>
#include <cstdint>

#include "data/Names.h"
#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

enum class AmuletPartType : std::int32_t { Green = 1, Blue = 2, Red = 3, Purple = 4, Center = 5 };
ENGINE_NAMES(AmuletPartType, Green, Blue, Red, Purple, Center)

struct AmuletPartSaveData {
  static constexpr std::int64_t kLongAgo = -1000000;

  AmuletPartType Type{};
  std::int32_t Level = 1;
  double Progress = 0;                        // charges towards the next level
  std::int64_t LastTimeActivated = kLongAgo;  // on the game clock
  float Time = 0;                             // seconds left of the charge, as they were last shown
  bool Activated = false;

  void Describe(Engine::Fields& field) {
    SaveHelper::DescribeNumber(field, "type", Type);
    field("level", Level, SaveHelper::kCount);
    field("progress", Progress);
    field("last_time_activated", LastTimeActivated, SaveHelper::kSeconds);
    field("time", Time, SaveHelper::kSeconds);
    field("activated", Activated);
  }
};

// Effects in the battle keep pointers to the parts, so the parts must not move in memory.
struct AmuletState {
  std::array<AmuletPartSaveData, 4> Parts;  // green, blue, red and purple
  AmuletPartSaveData Center;
  std::int32_t ShardsCollectedToday = 0;
  std::int64_t LastDayShardsCollected = 0;  // number of that day on the game clock

  void Describe(Engine::Fields& field) {
    field("parts", Parts);
    field("center", Center);
    field("shards_collected_today", ShardsCollectedToday, SaveHelper::kCount);
    field("last_day_shards_collected", LastDayShardsCollected, SaveHelper::kSeconds);
  }
};

}  // namespace Quenvale::Emberfield::Model
