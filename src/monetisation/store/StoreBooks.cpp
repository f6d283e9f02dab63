#include "monetisation/store/StoreBooks.h"

#include <algorithm>

#include "application/Application.h"
#include "application/Guid.h"
#include "application/Log.h"
#include "data/Files.h"
#include "frame/Clock.h"

namespace Quenvale::GameCore::Features::Store {
namespace {

std::int64_t Now() {
  return static_cast<std::int64_t>(Engine::The<Engine::Clock>().UnixTime());
}

bool IsOver(const StoreBooks::Purchase& purchase) {
  return purchase.confirmed && purchase.end <= Now();
}

}  // namespace

StoreBooks::StoreBooks() : path(Engine::DataFolder() / "store.json") {
  try {
    const auto text = Engine::TryReadFile(path);
    if (text) Engine::ReadLasting(Engine::Json::Parse(*text), *this, path.filename());
  } catch (const std::exception& error) {
    // The game has to start even if the file is damaged.
    Engine::Log::Error("Store", error.what());
    purchases.clear();
    Engine::Guarded("Store", [this] { std::filesystem::rename(path, Engine::PathAside(path, "damaged")); });
  }
}

const StoreBooks::Purchase* StoreBooks::Find(const std::string& product) const {
  const auto found = std::ranges::find_if(
      purchases, [&](const Purchase& purchase) { return purchase.product == product && !IsOver(purchase); });
  return found != purchases.end() ? &*found : nullptr;
}

void StoreBooks::Sell(const std::string& product, bool isSubscription, const std::string& replacedProduct) {
  StoreBooks changed = *this;
  std::erase_if(changed.purchases, [&](const Purchase& purchase) {
    return IsOver(purchase) || purchase.product == replacedProduct;
  });
  changed.purchases.push_back({.transaction = Engine::NewGuid(),
                               .product = product,
                               .time = Now(),
                               .end = isSubscription ? Now() + kSubscriptionLength : 0});
  ++changed.sales[product];
  changed.Write();
  *this = std::move(changed);
}

void StoreBooks::Confirm(const std::string& transaction) {
  StoreBooks changed = *this;
  for (Purchase& purchase : changed.purchases) {
    if (purchase.transaction == transaction) purchase.confirmed = true;
  }
  std::erase_if(changed.purchases, IsOver);
  changed.Write();
  *this = std::move(changed);
}

void StoreBooks::Write() const {
  Engine::ReplaceAtomically(path, Engine::ToJson(*this).IndentedText(), path.string() + ".tmp");
}

}  // namespace Quenvale::GameCore::Features::Store
