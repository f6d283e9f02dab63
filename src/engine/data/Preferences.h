#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>

#include "data/Json.h"

namespace Engine {

// Small values that last longer than a run but belong to no save: hints already shown, ids, choices. Save
// writes them to "preferences.json" in the data folder, also when the program ends. While that file can't be
// read, it isn't overwritten, and only new values are known.
class Preferences {
 public:
  Preferences();
  ~Preferences();

  // Return `otherwise` if the value is missing or has another type.
  std::int32_t GetInt(std::string_view key, std::int32_t otherwise = 0) const;
  float GetFloat(std::string_view key, float otherwise = 0) const;
  std::string GetText(std::string_view key, std::string_view otherwise = {}) const;

  void SetInt(std::string_view key, std::int32_t value) { Set(key, value); }
  void SetFloat(std::string_view key, float value) { Set(key, double{value}); }
  void SetText(std::string_view key, std::string_view value) { Set(key, value); }

  bool Has(std::string_view key) const { return Values().Has(key); }
  void Delete(std::string_view key);

  // Throws a FileError if the values can't be written. The file then keeps its old values.
  void Save();

 private:
  void Set(std::string_view key, Json value);
  const Json& Values() const;
  void Read() const;

  const std::filesystem::path path;
  mutable bool isRead = false;
  mutable Json values = Json::Object();
  bool changed = false;
};

}  // namespace Engine
