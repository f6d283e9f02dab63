#pragma once

#include <memory>
#include <vector>

namespace Quenvale::GameCore::Features::AppTracking {

// An outside service that has to know whether the player allows tracking.
class IAppTracker {
 public:
  virtual ~IAppTracker() = default;
  virtual void SetTrackingStatus(bool isAllowed) = 0;
};

class SocialNetworkAppTracker final : public IAppTracker {
 public:
  void SetTrackingStatus(bool isAllowed) override;
};

struct AppTrackerFactory {
  static std::vector<std::unique_ptr<IAppTracker>> Create();
};

}  // namespace Quenvale::GameCore::Features::AppTracking
