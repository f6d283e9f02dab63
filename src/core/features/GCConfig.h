#pragma once

#include <memory>
#include <string>
#include <typeindex>
#include <unordered_map>

#include "data/Settings.h"

namespace Quenvale::GameCore {

// The base of most features' settings.
struct FeatureConfig {
  bool enabled = false;
  virtual ~FeatureConfig() = default;
  virtual void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, enabled); }
};

// The settings of the game core. A feature's record is an asset of its own, "features/NAME.json".
class GCConfig final : public Engine::SettingsObject {
 public:
  // If set, `records` is used in place of these files.
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, records); }

  // Null if there is no record. Throws an error with file and place if it is invalid.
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
