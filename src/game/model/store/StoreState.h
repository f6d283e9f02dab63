#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "data/Fields.h"

namespace Quenvale::Emberfield::Model {

struct StoreState {
  bool Subscribed = false;  // to Pro
  // How often each booster can still be bought before it is refilled, by the item's id.
  std::map<std::string, std::int32_t> Boosters;

  void Describe(Engine::Fields& field) {
    field("subscribe", Subscribed);
    field("boosters", Boosters);
  }
};

}  // namespace Quenvale::Emberfield::Model
