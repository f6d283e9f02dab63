#pragma once

#include "persistence/analytics/AnalyticsService.h"

namespace Quenvale::GameCore::Features::Analytics {

// The cloud service for analytics. Its parameters are texts and numbers; it hears of purchases by other ways.
class CloudAnalytics final : public AnalyticsService {
 public:
  void SendEvent(const std::string& name, const Engine::Json& parameters) override;
  void SendEvent(const std::string& name) override;

  void AddStringToUserProfile(const std::string& key, const std::string& text) override;
  void AddBoolToUserProfile(const std::string& key, bool flag) override;
  void SetUserProfileId(const std::string& id) override;
};

}  // namespace Quenvale::GameCore::Features::Analytics
