#pragma once

#include <string>

#include "core/host/HostedFeatures.h"

namespace Quenvale::GameCore::Features::Ads {

// Ads for whose end the player gets something. The ads feature implements it, and the game finds it as
// FindFeature<IRewardedAds>().
class IRewardedAds : public IHostAds {
 public:
  // The source names the place in the game that asks. The network that shows the ad is told first, and goes
  // along with the success.
  virtual void ShowRewarded(Block<std::string> onPlatformSelected, Block<std::string> onSuccess,
                            Block<> onSkip, Block<> onClick, FailBlock onFail, const std::string& source) = 0;
};

}  // namespace Quenvale::GameCore::Features::Ads
