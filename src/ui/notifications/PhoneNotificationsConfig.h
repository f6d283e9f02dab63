#pragma once

#include <cstdint>
#include <string>

#include "core/features/GCConfig.h"

// Settings for messages to the player while the game is closed. No feature uses them yet.
namespace Quenvale::GameCore::Features::Notifications {

struct LocalNotificationsFeatureConfig final : FeatureConfig {
  std::int32_t minDelayBeforeFirstNotification = 120;  // seconds
  std::int32_t minPeriodBetweenNotifications = 300;
  bool enableBadging = true;
  std::string androidChannelId = "channel_id";

  void Describe(Engine::Fields& field) override {
    FeatureConfig::Describe(field);
    ENGINE_FIELDS(field, minDelayBeforeFirstNotification, minPeriodBetweenNotifications, enableBadging,
                  androidChannelId);
  }
};

struct RemoteNotificationModuleConfigPack {};
struct RemoteNotificationsFeatureConfig final : FeatureConfig {};

}  // namespace Quenvale::GameCore::Features::Notifications
