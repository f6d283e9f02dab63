#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/Fields.h"
#include "pictures/SpriteHandle.h"

namespace Quenvale::GameCore {

// The icons that mark a subscriber in lists and profiles.
struct SubscriptionSpritePack {
  std::string subscriptionId;
  Engine::SpriteHandle simpleSprite;
  Engine::SpriteHandle outlinedSprite;

  void Describe(Engine::Fields& field);
};

struct SubscriptionSpritesContainer {
  std::vector<SubscriptionSpritePack> sprites;

  const SubscriptionSpritePack* GetPackBySubscriptionId(std::string_view subId) const;  // null if unknown
  const SubscriptionSpritePack* operator[](std::string_view subscriptionId) const {
    return GetPackBySubscriptionId(subscriptionId);
  }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, sprites); }
};

}  // namespace Quenvale::GameCore
