#pragma once

#include "persistence/analytics/AnalyticsService.h"

namespace Quenvale::GameCore::Features::Analytics {

// Sends events to the social network, which uses them to choose who sees the game's ads. Some are also sent
// as standard events of the network.
class SocialNetworkAnalytics final : public AnalyticsService {
 public:
  void Init(const Engine::Json& config) override;
  void ResumeApp() override;

  void SendEvent(const std::string& name, const Engine::Json& parameters) override;
  void SendEvent(const std::string& name) override;
};

}  // namespace Quenvale::GameCore::Features::Analytics
