/*
 * Describes the two resources that clan mates can give each other and keeps their amounts in the
 * wallet. Ids are turned into currency names in one place, CurrencyOf, so Amount, Add and Take
 * agree on them. Only ore has an upper limit.
 */
#include "host/gifts/Stock.h"

#include "application/Application.h"
#include "host/Wallet.h"
#include "pictures/Sprite.h"
#include "ui/localization/LocalizationFeature.h"

namespace Host::Stock {
namespace {

using Quenvale::GameCore::Features::Localization::TheTexts;

constexpr std::int32_t kType = 1;
enum : std::int64_t { kWood = 1, kOre = 2 };

Engine::SpriteHandle Picture(const char* name) {
  return Engine::The<Engine::Pictures>().Get(name);
}
const char* CurrencyOf(std::int64_t id) {
  // Every id other than that of ore counts as wood.
  return id == kOre ? "ore" : "wood";
}

}  // namespace

std::vector<GameResource> All() {
  return {{kType, kWood, Picture("gifts/wood"), "HOST_GIFTS_WOOD"},
          {kType, kOre, Picture("gifts/ore"), "HOST_GIFTS_ORE"}};
}

ResourceDependInfo IngredientsOf(std::int64_t id) {
  if (id == kWood) return {TheTexts().Get("HOST_GIFTS_WOOD_ABOUT"), {}};
  return {{}, {Picture("currencies/iron"), Picture("currencies/magma")}};
}

double Amount(std::int64_t id) {
  return Engine::The<Wallet>().Amount(CurrencyOf(id));
}

bool Add(std::int64_t id, double amount) {
  // All or nothing: an amount that would go beyond kMostOre is refused whole and the wallet stays
  // as it was. Reaching the limit exactly is allowed.
  if (id == kOre && Amount(id) + amount > kMostOre) return false;
  Engine::The<Wallet>().Add(CurrencyOf(id), amount);
  return true;
}

bool Take(std::int64_t id, double amount) {
  return Engine::The<Wallet>().Take(CurrencyOf(id), amount);
}

}  // namespace Host::Stock
