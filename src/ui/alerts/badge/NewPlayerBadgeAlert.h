#pragma once

#include <cstdint>
#include <string>

#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// Presents a badge that the player has just earned or bought, and offers to show it beside his name. Its view
// is in src/clans, which knows the badges.
struct NewPlayerBadgeAlert final : Alert {
  NewPlayerBadgeAlert(std::string badgeId, std::int32_t badgeLevel, std::int32_t badgeOffset, bool isNewBadge)
      : BadgeId(std::move(badgeId)),
        BadgeLevel(badgeLevel),
        BadgeOffset(badgeOffset),
        IsNewBadge(isNewBadge) {}

  AlertKinds Kind() const override { return AlertKinds::Default | AlertKinds::Badge; }

  std::string BadgeId;
  std::int32_t BadgeLevel;
  std::int32_t BadgeOffset;  // the text and icon are those of BadgeLevel + BadgeOffset
  bool IsNewBadge;
};

}  // namespace Quenvale::GameCore::Features::Alerts
