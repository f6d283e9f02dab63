#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <unordered_map>
#include <vector>

#include "libs/model/IEntity.h"
#include "libs/model/ScriptableData.h"

namespace Emberfield::Services::Router {

// Holds pointers to the settings, which stay in memory until the program ends.
template <class Record>
class RecordTable {
 public:
  bool IsFilled() const { return records.has_value(); }
  // Throws if two records have the same id.
  void Fill(const std::vector<const Record*>& all) {
    std::unordered_map<std::string, const Record*> byId;
    for (const Record* record : all) {
      const auto [place, isNew] = byId.emplace(record->Id(), record);
      if (isNew) continue;
      throw std::runtime_error("The router's settings have two records with the id " + record->Id() + ": \"" +
                               NameOf(*place->second) + "\" and \"" + NameOf(*record) + '"');
    }
    records = std::move(byId);
  }
  void Fill(const std::vector<Record>& all) {
    std::vector<const Record*> pointers;
    for (const Record& record : all) pointers.push_back(&record);
    Fill(pointers);
  }
  const Record* Find(const std::string& id) const {
    const auto found = records->find(id);
    return found == records->end() ? nullptr : found->second;
  }

  // A record's name in messages: that of its own file, or its title if it has none.
  static const std::string& NameOf(const Record& record) {
    if constexpr (std::derived_from<Record, CustomEditor::Models::ScriptableData>) {
      return record.Engine::SettingsObject::Name();
    } else {
      return record.Title();
    }
  }

 private:
  std::optional<std::unordered_map<std::string, const Record*>> records;
};

}  // namespace Emberfield::Services::Router
