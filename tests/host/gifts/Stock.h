#pragma once

#include <vector>

#include "core/adapters/GameResource.h"

// Wood and ore, which the host's clan mates give each other. They lie in the wallet.
namespace Host::Stock {

using Quenvale::GameCore::GameResource;
using Quenvale::GameCore::ResourceDependInfo;

inline constexpr double kMostOre = 60;  // the player's limit, so that a gift can be refused
inline constexpr double kRequested = 30;

std::vector<GameResource> All();
ResourceDependInfo IngredientsOf(std::int64_t id);
double Amount(std::int64_t id);
bool Add(std::int64_t id, double amount);  // nothing if there is no room for all of it
bool Take(std::int64_t id, double amount);

}  // namespace Host::Stock
