#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "data/Fields.h"

namespace Quenvale::Clans {

// How far a clan has come in a battle.
struct BattleClanData {
  std::string id;
  double Score = 0;
  std::int64_t UpdateTime = 0;  // when the clan reached this score, in Unix seconds

  void Describe(Engine::Fields& field) {
    field("id", id);
    field("score", Score);
    field("time_upd", UpdateTime);
  }
};

// A battle between some clans, as the clan server describes it.
struct Battle {
  std::int64_t id = 0;  // later battles have higher ids
  std::int64_t StartDate = 0;
  std::int64_t EndDate = 0;
  std::vector<BattleClanData> ClansData;  // the best first
  bool FinalBattleDataWasLoaded = false;  // nothing here will change any more

  bool IsOnProcess(std::int64_t actualTime) const { return StartDate <= actualTime && actualTime <= EndDate; }
  // The clan's place, from 1 on; -1 if it takes no part.
  std::int32_t PlaceOf(std::string_view clanId) const;
  // Updates the battle from another answer. Answers may arrive in the wrong order, so a clan keeps its newest
  // score.
  void Synchronize(const Battle& answer);

  bool IsComplete() const { return id > 0; }
  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Clans
