#pragma once

#include <string>

#include "core/host/HostedFeatures.h"

namespace Quenvale::GameCore::Features::Ads {

// Ads that reward the player if he watches them to the end. AdsFeature implements this interface, and the
// game finds it as FindFeature<IRewardedAds>().
class IRewardedAds : public IHostAds {
 public:
  // `source` names the place in the game that asks. `onPlatformSelected` and `onSuccess` get the name of the
  // network.
  virtual void ShowRewarded(Block<std::string> onPlatformSelected, Block<std::string> onSuccess,
                            Block<> onSkip, Block<> onClick, FailBlock onFail, const std::string& source) = 0;
};

}  // namespace Quenvale::GameCore::Features::Ads
