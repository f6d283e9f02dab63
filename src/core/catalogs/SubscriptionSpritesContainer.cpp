#include "core/catalogs/SubscriptionSpritesContainer.h"

#include <algorithm>

namespace Quenvale::GameCore {

void SubscriptionSpritePack::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, subscriptionId, simpleSprite, outlinedSprite);
}

const SubscriptionSpritePack* SubscriptionSpritesContainer::GetPackBySubscriptionId(
    std::string_view subId) const {
  const auto found = std::ranges::find(sprites, subId, &SubscriptionSpritePack::subscriptionId);
  return found != sprites.end() ? &*found : nullptr;
}

}  // namespace Quenvale::GameCore
