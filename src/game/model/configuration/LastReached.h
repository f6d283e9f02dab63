#pragma once

#include <cstdint>
#include <vector>

namespace Quenvale::Emberfield::Model {

// The last record of the list whose level is reached; none if none is.
template <class Record>
const Record* FindLastReached(const std::vector<Record>& records, std::int32_t level) {
  const Record* found = nullptr;
  for (const Record& record : records) {
    if (record.level <= level) found = &record;
  }
  return found;
}

// The first one that is still ahead.
template <class Record>
const Record* FindNext(const std::vector<Record>& records, std::int32_t level) {
  for (const Record& record : records) {
    if (record.level > level) return &record;
  }
  return nullptr;
}

}  // namespace Quenvale::Emberfield::Model
