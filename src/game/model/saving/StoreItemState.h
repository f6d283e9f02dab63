#pragma once

#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

struct StoreItemState {
  double RemainTime = 0;  // seconds until the free item can be taken again

  void Describe(Engine::Fields& field) { field("time", RemainTime, SaveHelper::kSeconds); }
};

}  // namespace Quenvale::Emberfield::Model
