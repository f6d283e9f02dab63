#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "data/Fields.h"
#include "shelf/offers/catalogue/OfferTypes.h"

namespace Quenvale::GameCore::Features::Offers {

// The offer that takes the place of one that may not start.
struct FallbackOffer {
  std::string OfferId;
  std::vector<std::string> Reasons;  // names of FallbackOfferReason, and the game's own

  // Whether the offer fits every reason.
  bool IsAnyReason() const {
    return Reasons.empty() || (Reasons.size() == 1 && Reasons[0] == Engine::NameOf(FallbackOfferReason::Any));
  }
  bool ContainsReason(std::string_view reason) const { return std::ranges::count(Reasons, reason) > 0; }

  void Describe(Engine::Fields& field) {
    field("offer_id", OfferId);
    field("reasons", Reasons);
  }
};

}  // namespace Quenvale::GameCore::Features::Offers
