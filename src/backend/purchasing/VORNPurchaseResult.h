#pragma once

#include <string>

namespace Quenvale::GameCore {

// What whoever started a purchase in the shop hears of its success.
struct VORNPurchaseResult {
  std::string Source;  // where it was started
};

}  // namespace Quenvale::GameCore
