#pragma once

#include <string>

#include "core/features/GCConfig.h"

namespace Quenvale::GameCore::Features::Offers {

// "features/offers.json". Nobody starts the offers by it: a game that has some makes an OfferStorage, and
// gives it the text of this file.
struct OffersFeatureConfig final : FeatureConfig {
  std::string paramsFileName = "offers_defaults.json";

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, enabled, paramsFileName); }
};

}  // namespace Quenvale::GameCore::Features::Offers
