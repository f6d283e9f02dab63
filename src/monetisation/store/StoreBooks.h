#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "data/Fields.h"

namespace Quenvale::GameCore::Features::Store {

// What the platform's store knows of this player, in "store.json" in the data folder. It is no part of the
// save: a player who loses his save keeps his subscriptions.
class StoreBooks {
 public:
  static constexpr std::int64_t kSubscriptionLength = 30 * 86400;  // seconds

  struct Purchase {
    std::string transaction;
    std::string product;
    std::int64_t time = 0;  // Unix seconds
    std::int64_t end = 0;   // of a subscription; 0 for everything else
    bool confirmed = false;

    void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, transaction, product, time, end, confirmed); }
  };

  StoreBooks();

  // An unconfirmed purchase or a running subscription; null if there is neither.
  const Purchase* Find(const std::string& product) const;

  // Both return when the file is written, or throw a FileError and change nothing. A new subscription can
  // replace `replacedProduct`.
  void Sell(const std::string& product, bool isSubscription, const std::string& replacedProduct);
  void Confirm(const std::string& transaction);

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, purchases, sales); }

 private:
  void Write() const;

  std::filesystem::path path;
  std::vector<Purchase> purchases;
  std::map<std::string, std::int64_t> sales;  // how often each product was paid for, ever
};

}  // namespace Quenvale::GameCore::Features::Store
