#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>

#include "data/Json.h"

namespace Engine {

// Small values that outlast the program and belong to no save: what was shown once, ids, choices. They lie in
// "preferences.json" in the data folder, written by Save and when the program ends. While the file can't be
// read, there are none but the new ones, and it is not written over.
class Preferences {
 public:
  Preferences();
  ~Preferences();

  // The default also stands for a value of another type.
  std::int32_t GetInt(std::string_view key, std::int32_t otherwise = 0) const;
  float GetFloat(std::string_view key, float otherwise = 0) const;
  std::string GetText(std::string_view key, std::string_view otherwise = {}) const;

  void SetInt(std::string_view key, std::int32_t value) { Set(key, value); }
  void SetFloat(std::string_view key, float value) { Set(key, double{value}); }
  void SetText(std::string_view key, std::string_view value) { Set(key, value); }

  bool Has(std::string_view key) const { return Values().Has(key); }
  void Delete(std::string_view key);
  void DeleteAll();

  // Throws a FileError if the values can't be written; the file then holds those of the last time.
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
