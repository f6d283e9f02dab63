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
  std::int64_t UpdateTime = 0;  // when it came to that score, in Unix seconds

  void Describe(Engine::Fields& field) {
    field("id", id);
    field("score", Score);
    field("time_upd", UpdateTime);
  }
};

// A battle between some clans, as their server describes it.
struct Battle {
  std::int64_t id = 0;  // a later battle has a higher one
  std::int64_t StartDate = 0;
  std::int64_t EndDate = 0;
  std::vector<BattleClanData> ClansData;  // the best first
  bool FinalBattleDataWasLoaded = false;  // nothing here will change any more

  bool IsOnProcess(std::int64_t actualTime) const { return StartDate <= actualTime && actualTime <= EndDate; }
  // The clan's place, from 1 on; -1 if it takes no part.
  std::int32_t PlaceOf(std::string_view clanId) const;
  // Takes what a newer answer about the same battle says. Answers may come late: a clan's score never goes
  // back behind a newer one.
  void Synchronize(const Battle& answer);

  bool IsComplete() const { return id > 0; }
  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Clans
