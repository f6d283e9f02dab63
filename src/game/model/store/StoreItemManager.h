#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/IManager.h"
#include "game/model/configuration/Configuration.h"

namespace Quenvale::Emberfield::Model {
class StoreItemManager {
 public:
  std::vector<std::string> told;
  void SetStoreItemInactive() { told.push_back("end"); }
  void UpdateTime(std::int64_t t) { told.push_back(std::to_string(t)); }
};
}  // namespace Quenvale::Emberfield::Model
