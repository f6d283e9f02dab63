/*
 * Turns the progress of a season into JSON and back. Both directions use the same six keys, so a
 * key changed in one must change in the other.
 */
#include "shelf/roulette/RouletteState.h"

#include <algorithm>

#include "core/clock/TimeModule.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

constexpr std::int32_t kMostSpins = 1'000'000;  // a higher number was forged: nobody spins that often

}  // namespace

// Resets everything first: otherwise the chests of an earlier load would stay in TakenChests, and
// the two unsaved fields would keep their old values.
void RouletteState::FromJson(const Engine::Json& node) {
  *this = {};
  Id = node["id"].ToString();
  SubstractedSeconds = Chronometer::TimeModule::ReadTime(node["substract_seconds"]);
  SpinCount = std::clamp(node["spin_count"].ToInt(), 0, kMostSpins);
  EndTimestamp = Chronometer::TimeModule::ReadTime(node["end_timestamp"]);
  BoughtSpin = node["bought_spin"].ToBool();
  for (const Engine::Json& chest : node["taken_chests"].Items()) TakenChests.push_back(chest.ToInt());
}

Engine::Json RouletteState::ToJson() const {
  Engine::Json chests = Engine::Json::Array();
  for (const std::int32_t chest : TakenChests) chests.Add(chest);
  // With SpinCount 5 and a spin under way, 4 is written.
  return Engine::Json::Object({{"id", Id},
                               {"substract_seconds", SubstractedSeconds},
                               {"spin_count", SpinCount - (IsSpinning ? 1 : 0)},
                               {"end_timestamp", EndTimestamp},
                               {"bought_spin", BoughtSpin},
                               {"taken_chests", std::move(chests)}});
}

}  // namespace Quenvale::GameCore::Features::Roulette
