#include "clans/service/player/WeeklyScores.h"

#include <algorithm>

#include "libs/text/DateUtils.h"

namespace Quenvale::GameServer {

using namespace GameCore::DateUtils;

void WeeklyScores::Update(std::int64_t timestamp, Day current) {
  const std::int64_t today = GetDayStartTimestamp(timestamp);
  const int passedDays = GetDaysCount(lastDay, today);  // below 0 if the clock was put back
  if (days.empty() || passedDays >= DaysInWeek) return Reset(timestamp, current);

  for (int i = 0; i < passedDays; ++i) days.push_back(days.back());
  days.back() = current;
  lastDay = today;
  const int tooMany = std::max(static_cast<int>(days.size()) - DaysInWeek, 0);
  days.erase(days.begin(), days.begin() + tooMany);
  firstDay = AddDays(firstDay, tooMany);
}

void WeeklyScores::Reset(std::int64_t timestamp, Day current) {
  firstDay = lastDay = GetDayStartTimestamp(timestamp);
  days = {current};
}

void WeeklyScores::ResetSpheres() {
  for (Day& day : days) day.spheres = 0;
}

// A save always has seven days, of which the last ones may be empty.
void WeeklyScores::Describe(Engine::Fields& field) {
  std::vector<double> scores;
  std::vector<std::int64_t> spheres;
  for (const Day& day : days) {
    scores.push_back(day.score);
    spheres.push_back(day.spheres);
  }
  scores.resize(DaysInWeek);
  spheres.resize(DaysInWeek);
  constexpr Engine::Between kTime{-1e12, 1e12};  // Unix seconds, limited so that no calculation overflows
  field("lp_first_day_ts", firstDay, kTime);
  field("lp_last_day_ts", lastDay, kTime);
  field("lp_days_score", scores);
  field("lp_days_spheres", spheres);
  if (!field.IsReading()) return;

  scores.resize(DaysInWeek);
  spheres.resize(DaysInWeek);
  days.clear();
  const int lastIndex = std::max(GetDaysCount(firstDay, lastDay), 0);
  if (firstDay < 0 || lastIndex >= DaysInWeek) return;
  for (int i = 0; i <= lastIndex; ++i) days.push_back({scores[i], spheres[i]});
}

}  // namespace Quenvale::GameServer
