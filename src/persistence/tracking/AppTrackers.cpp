#include "persistence/tracking/AppTrackers.h"

#include "application/Application.h"
#include "persistence/analytics/SocialNetworkService.h"
#include "persistence/analytics/outside/SocialNetworkSdk.h"

namespace Quenvale::GameCore::Features::AppTracking {

void SocialNetworkAppTracker::SetTrackingStatus(bool isAllowed) {
  Analytics::SocialNetworkService::Instance().InitAndRun(
      [isAllowed] { Engine::The<Analytics::SocialNetworkSdk>().SetAdvertiserTrackingEnabled(isAllowed); });
}

std::vector<std::unique_ptr<IAppTracker>> AppTrackerFactory::Create() {
  std::vector<std::unique_ptr<IAppTracker>> trackers;
  trackers.push_back(std::make_unique<SocialNetworkAppTracker>());
  return trackers;
}

}  // namespace Quenvale::GameCore::Features::AppTracking
