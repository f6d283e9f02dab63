#include "persistence/save/document/SaveValidator.h"

#include <algorithm>

namespace Quenvale::GameCore::Features::Save {

bool SaveValidator::Validate(const Save* save) const {
  if (!save || !save->Valid() || save->Data().IsNothing()) return false;
  return std::ranges::none_of(checkKeys, [&](const auto& key) { return save->Data()[key].IsNothing(); });
}

}  // namespace Quenvale::GameCore::Features::Save
