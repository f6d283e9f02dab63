#pragma once

#include <memory>
#include <string>
#include <typeindex>
#include <unordered_map>

#include "data/Settings.h"

namespace Quenvale::GameCore {

// The settings of one feature, as most of them have it.
struct FeatureConfig {
  bool enabled = false;
  virtual ~FeatureConfig() = default;
  virtual void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, enabled); }
};

// The settings of the game core: a record for each feature, "features/NAME.json" of the assets. Each feature
// knows its own record, so nobody meets in one file when features are added.
class GCConfig final : public Engine::SettingsObject {
 public:
  // "records" stand in for the files.
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, records); }

  // The feature's record; null if there is none. A wrong one throws with its place.
  template <class Record>
  const Record* Find(const std::string& name) const {
    if (const auto found = read.find(name); found != read.end()) {
      return std::static_pointer_cast<const Record>(found->second).get();
    }
    const Engine::Json given = Given(name);
    if (given.IsNothing()) return nullptr;
    auto record = std::make_shared<Record>();
    Engine::ReadStrictly(given, *record, FileOf(name));
    read[name] = record;
    return record.get();
  }

 private:
  static std::string FileOf(const std::string& name) { return "features/" + name + ".json"; }
  Engine::Json Given(const std::string& name) const;

  Engine::Json records;
  mutable std::unordered_map<std::string, std::shared_ptr<const void>> read;
};

}  // namespace Quenvale::GameCore
