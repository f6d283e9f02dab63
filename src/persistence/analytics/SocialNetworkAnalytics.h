#pragma once

#include "persistence/analytics/AnalyticsService.h"

namespace Quenvale::GameCore::Features::Analytics {

// The social network's app events, by which it finds out whom to show ads. For some of ours it has events of
// its own: it gets both.
class SocialNetworkAnalytics final : public AnalyticsService {
 public:
  void Init(const Engine::Json& config) override;
  void ResumeApp() override;

  void SendEvent(const std::string& name, const Engine::Json& parameters) override;
  void SendEvent(const std::string& name) override;
};

}  // namespace Quenvale::GameCore::Features::Analytics
