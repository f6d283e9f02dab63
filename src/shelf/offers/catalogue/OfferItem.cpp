#include "shelf/offers/catalogue/OfferItem.h"

#include "libs/collections/FindFirstWith.h"

namespace Quenvale::GameCore::Features::Offers {

void OfferItemContainer::AddItem(OfferItem item) {
  if (!GetByType(item.UserType)) items.push_back(std::move(item));
}

const OfferItem* OfferItemContainer::GetByType(OfferUserType userType) const {
  return FindFirstWith(items, &OfferItem::UserType, userType);
}

const OfferItem* OfferItemContainer::GetByTypeOrDefault(OfferUserType userType) const {
  const OfferItem* own = GetByType(userType);
  return own ? own : GetByType(OfferUserType::Default);
}

}  // namespace Quenvale::GameCore::Features::Offers
