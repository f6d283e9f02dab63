/*
 * Keeps the clans of a battle in ranking order, so that a clan's place is simply its position in
 * the list. Reading and Synchronize both fill the list, and both sort it with ComesBefore
 * afterwards.
 */
#include "clans/service/clanserver/Battle.h"

#include <algorithm>
#include <tuple>

#include "application/Scatter.h"

namespace Quenvale::Clans {
namespace {

// The highest score comes first; of equal scores, the older one. After that the clans' ids decide, so that
// all devices show the same order.
bool ComesBefore(const BattleClanData& one, const BattleClanData& other) {
  // Depends on nothing but the id. The cast keeps the result the same where char is signed and
  // where it isn't.
  const auto chance = [](const BattleClanData& clan) {
    std::uint64_t mixed = 0;
    for (const char sign : clan.id) mixed = Engine::Scatter(mixed + static_cast<unsigned char>(sign));
    return mixed;
  };
  // Scores are negated because tuples sort upwards: 50 and 30 become -50 and -30. False sorts
  // before true, so clans without an id come after the others.
  return std::tuple(-one.Score, one.UpdateTime, one.id.empty(), chance(one)) <
         std::tuple(-other.Score, other.UpdateTime, other.id.empty(), chance(other));
}

}  // namespace

void Battle::Describe(Engine::Fields& field) {
  field("id", id);
  field("start_date", StartDate);
  field("end_date", EndDate);
  field("clans", ClansData);
  if (field.IsReading()) std::ranges::sort(ClansData, ComesBefore);
}

std::int32_t Battle::PlaceOf(std::string_view clanId) const {
  const auto found = std::ranges::find(ClansData, clanId, &BattleClanData::id);
  return found == ClansData.end() ? -1 : static_cast<std::int32_t>(found - ClansData.begin()) + 1;
}

void Battle::Synchronize(const Battle& answer) {
  StartDate = answer.StartDate;
  EndDate = answer.EndDate;
  // The answer decides which clans take part; the old list is kept only to compare times.
  const std::vector<BattleClanData> known = std::exchange(ClansData, answer.ClansData);
  for (BattleClanData& clan : ClansData) {
    const auto before = std::ranges::find(known, clan.id, &BattleClanData::id);
    // With times 120 here and 100 in the answer, the known entry stays. With equal times, the
    // answer wins.
    if (before != known.end() && before->UpdateTime > clan.UpdateTime) clan = *before;
  }
  // Entries put back above may no longer fit the answer's order.
  std::ranges::sort(ClansData, ComesBefore);
}

}  // namespace Quenvale::Clans
