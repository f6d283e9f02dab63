#include "monetisation/offers/catalogue/OfferItem.h"

#include <algorithm>

namespace Quenvale::GameCore::Features::Offers {

void OfferItemContainer::AddItem(OfferItem item) {
  if (!GetByType(item.UserType)) items.push_back(std::move(item));
}

const OfferItem* OfferItemContainer::GetByType(OfferUserType userType) const {
  const auto found = std::ranges::find(items, userType, &OfferItem::UserType);
  return found != items.end() ? &*found : nullptr;
}

const OfferItem* OfferItemContainer::GetByTypeOrDefault(OfferUserType userType) const {
  const OfferItem* own = GetByType(userType);
  return own ? own : GetByType(OfferUserType::Default);
}

}  // namespace Quenvale::GameCore::Features::Offers
