#pragma once

#include "libs/model/BaseKey.h"

namespace CustomEditor::Models {

// The key of a translated text.
class LocalizeKey final : public BaseKey {
 public:
  LocalizeKey() = default;
  LocalizeKey(std::string key) : BaseKey(std::move(key)) {}
  LocalizeKey(const char* key) : BaseKey(key) {}

  operator const std::string&() const { return ToString(); }
};

}  // namespace CustomEditor::Models
