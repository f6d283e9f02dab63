#pragma once

#include <optional>
#include <string>

#include "core/adapters/Commerce.h"
#include "data/Json.h"

namespace Quenvale::GameCore {

// Where a purchase was started, and what else is to be counted with it.
struct VORNPurchaseAdditionalData {
  std::string Source;
  std::optional<CommerceOrder> Order;  // the plain one of the item if there is none
  Engine::Json CustomInfo = Engine::Json::Object();

  void AddCustomInfo(const std::string& key, Engine::Json value) { CustomInfo.Set(key, std::move(value)); }
};

}  // namespace Quenvale::GameCore
