#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "backend/purchasing/PurchaseVORNItem.h"
#include "core/results/Callbacks.h"

namespace Quenvale::GameCore {

// How a purchase went, whoever started it and when. The code and what follows tell of a failure.
struct PurchaseNotice {
  std::string IapName;
  std::string TransactionId;  // of a success: what has to be confirmed once the player has his goods
  std::int64_t FailCode = kUnknownError;
  std::string FailMessage;
  bool IsUnderWay = false;  // the item was paid for before, and the store has not delivered it yet
  std::string Receipt;
};

using PurchasesGlobalBlock = Block<const PurchaseNotice&>;
using PurchaseItems = std::vector<std::shared_ptr<PurchaseVORNItem>>;
using PurchaseItemBlock = Block<const PurchaseItems&>;

}  // namespace Quenvale::GameCore
