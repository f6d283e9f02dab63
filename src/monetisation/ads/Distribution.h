#pragma once

#include <array>
#include <string_view>

#include "application/Random.h"
#include "data/Json.h"

namespace Quenvale::GameCore::Features::Ads {

// How much each network is wanted for one kind of ads in one country. The document gives each a number:
// - below 0, or none: the network is off
// - from 0: chance decides in which order they are tried, and higher numbers make an early place likelier
// - from 10000: it comes before all others, the highest first
class Distribution {
 public:
  static constexpr std::size_t MaxSupportedAdsCount = 7;
  static constexpr float ForcedAdsStartPriority = 10000;

  explicit Distribution(const Engine::Json& node);

  bool IsModuleAvailable(std::string_view name) const;

  // Each call draws the order again. Networks that are off leave empty names.
  using Order = std::array<std::string_view, MaxSupportedAdsCount>;
  Order PrioritizeAds();

 private:
  void Normalise();

  std::array<float, MaxSupportedAdsCount> priorities;
  // Ad buttons ask in every frame, which must not change the random numbers of the game.
  Engine::Random random;
};

}  // namespace Quenvale::GameCore::Features::Ads
