#pragma once

#include <memory>
#include <string>

#include "libs/catalog/CatalogSprite.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// Presents a badge: one that was just obtained, or one that the player wants to know more about.
struct BadgeAlert : Alert {
  BadgeAlert(std::shared_ptr<CatalogSprite> badgeIcon, std::string description, bool newAward)
      : BadgeIcon(std::move(badgeIcon)), Description(std::move(description)), NewAward(newAward) {}

  AlertKinds Kind() const override { return AlertKinds::Default | AlertKinds::Badge; }

  std::shared_ptr<CatalogSprite> BadgeIcon;  // null for the template's own icon
  std::string Description;                   // the text itself, not its key
  bool NewAward;
};

struct PlayerBadgeAlert final : BadgeAlert {
  using BadgeAlert::BadgeAlert;
};
struct ClanBadgeAlert final : BadgeAlert {
  using BadgeAlert::BadgeAlert;
};

}  // namespace Quenvale::GameCore::Features::Alerts
