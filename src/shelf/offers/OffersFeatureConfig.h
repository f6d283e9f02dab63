#pragma once

#include <string>

#include "core/features/GCConfig.h"

namespace Quenvale::GameCore::Features::Offers {

// The content of "features/offers.json". No feature reads it: a game with offers makes an OfferStorage, and
// gives it the text of the file `paramsFileName`.
struct OffersFeatureConfig final : FeatureConfig {
  std::string paramsFileName = "offers_defaults.json";

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, enabled, paramsFileName); }
};

}  // namespace Quenvale::GameCore::Features::Offers
