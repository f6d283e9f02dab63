#pragma once

#include "persistence/analytics/AnalyticsService.h"

namespace Quenvale::GameCore::Features::Analytics {

// Sends all events except "purchase" to the cloud analytics service, with texts and numbers as parameters.
class CloudAnalytics final : public AnalyticsService {
 public:
  void SendEvent(const std::string& name, const Engine::Json& parameters) override;
  void SendEvent(const std::string& name) override;

  void AddStringToUserProfile(const std::string& key, const std::string& text) override;
  void AddBoolToUserProfile(const std::string& key, bool flag) override;
  void SetUserProfileId(const std::string& id) override;
};

}  // namespace Quenvale::GameCore::Features::Analytics
