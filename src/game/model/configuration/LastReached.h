#pragma once

#include <cstdint>
#include <vector>

namespace Quenvale::Emberfield::Model {

// The last record whose level is at most `level`, or null.
template <class Record>
const Record* FindLastReached(const std::vector<Record>& records, std::int32_t level) {
  const Record* found = nullptr;
  for (const Record& record : records) {
    if (record.level <= level) found = &record;
  }
  return found;
}

// The first record whose level is above `level`, or null.
template <class Record>
const Record* FindNext(const std::vector<Record>& records, std::int32_t level) {
  for (const Record& record : records) {
    if (record.level > level) return &record;
  }
  return nullptr;
}

}  // namespace Quenvale::Emberfield::Model
