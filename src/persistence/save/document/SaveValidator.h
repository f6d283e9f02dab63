#pragma once

#include <string>
#include <vector>

#include "persistence/save/document/Save.h"

namespace Quenvale::GameCore::Features::Save {

// A save can be used if it is readable and contains all `checkKeys`.
class SaveValidator {
 public:
  explicit SaveValidator(std::vector<std::string> checkKeys = {}) : checkKeys(std::move(checkKeys)) {}

  bool Validate(const Save* save) const;

 private:
  const std::vector<std::string> checkKeys;
};

}  // namespace Quenvale::GameCore::Features::Save
