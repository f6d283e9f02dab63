#pragma once

#include <algorithm>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <vector>

#include "data/TypeRegister.h"

namespace Quenvale::Emberfield::Model {

// The first record whose member has this value: FindFirstWith(units, &UnitData::id, 57). None when there is
// none.
template <class Record, class Member>
const Record* FindFirstWith(const std::vector<Record>& records, Member Record::* member, Member value) {
  const auto found = std::ranges::find(records, value, member);
  return found == records.end() ? nullptr : &*found;
}

template <class Record, class Member>
const Record& GetFirstWith(const std::vector<Record>& records, Member Record::* member, Member value) {
  if (const Record* found = FindFirstWith(records, member, value)) return *found;
  throw std::runtime_error("There is no matching element: " + Engine::ReadableName(typeid(Record)) + " " +
                           std::to_string(static_cast<std::int64_t>(value)));
}

}  // namespace Quenvale::Emberfield::Model
