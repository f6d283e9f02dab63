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
  virtual void Describe(Engine::Fields& field) { field("enabled", enabled); }
};

// The settings of the game core: a record for each feature, under its name. Each feature knows its own
// record, so this file never changes when one is added.
class GCConfig final : public Engine::SettingsObject {
 public:
  void Describe(Engine::Fields& field) override;

  // The feature's record; none when the settings have none. A wrong one throws with its place.
  template <class Record>
  const Record* Find(const std::string& name) const {
    if (const auto found = read.find(name); found != read.end()) {
      return std::static_pointer_cast<const Record>(found->second).get();
    }
    const Engine::Json& given = records[name];
    if (given.IsNothing()) return nullptr;
    auto record = std::make_shared<Record>();
    Engine::ReadStrictly(given, *record, "game core settings: " + name);
    read[name] = record;
    return record.get();
  }

 private:
  Engine::Json records = Engine::Json::Object();
  mutable std::unordered_map<std::string, std::shared_ptr<const void>> read;
};

}  // namespace Quenvale::GameCore
