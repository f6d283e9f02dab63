#pragma once

#include <algorithm>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <type_traits>

#include "data/TypeRegister.h"

namespace Quenvale::Emberfield::Model {

// The first record whose member has this value: FindFirstWith(units, &UnitData::id, 57). None when there is
// none.
template <class Records, class Record, class Member>
auto* FindFirstWith(Records& records, Member Record::* member, std::type_identity_t<Member> value) {
  const auto found = std::ranges::find(records, value, member);
  return found == std::ranges::end(records) ? nullptr : &*found;
}

template <class Records, class Record, class Member>
auto& GetFirstWith(Records& records, Member Record::* member, std::type_identity_t<Member> value) {
  if (auto* found = FindFirstWith(records, member, value)) return *found;
  throw std::runtime_error("There is no matching element: " + Engine::ReadableName(typeid(Record)) + " " +
                           std::to_string(static_cast<std::int64_t>(value)));
}

}  // namespace Quenvale::Emberfield::Model
