#pragma once

#include <string>

namespace Quenvale::GameCore {

// The store's word that something was bought.
struct PurchaseAnswer {
  bool isSandbox = false;  // a test: no money was paid
  std::string signature;
  std::string responseData;  // the receipt that is signed
  std::string transactionId;
};

}  // namespace Quenvale::GameCore
