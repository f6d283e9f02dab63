#pragma once

#include <algorithm>
#include <type_traits>

namespace Quenvale::GameCore {

// The first record whose member has this value, or null: FindFirstWith(units, &UnitData::id, 57).
template <class Records, class Record, class Member>
auto* FindFirstWith(Records& records, Member Record::*member, const std::type_identity_t<Member>& value) {
  const auto found = std::ranges::find(records, value, member);
  return found == std::ranges::end(records) ? nullptr : &*found;
}

}  // namespace Quenvale::GameCore
