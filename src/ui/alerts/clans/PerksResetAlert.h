#pragma once

#include <cstdint>
#include <string>

#include "core/results/Callbacks.h"
#include "pictures/SpriteHandle.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// Offers to take all perks back for hard currency, and to return the points that they have cost.
struct PerksResetAlert final : Alert {
  PerksResetAlert(std::int64_t pointsCount, std::string upgradesText, std::string price, Block<> clickHandler,
                  Engine::SpriteHandle pointIcon = {})
      : PointsCount(pointsCount),
        UpgradesText(std::move(upgradesText)),
        Price(std::move(price)),
        ClickHandler(std::move(clickHandler)),
        PointIcon(std::move(pointIcon)) {}

  std::int64_t PointsCount;
  std::string UpgradesText;
  std::string Price;  // like UpgradesText, a text and not a key
  Block<> ClickHandler;
  Engine::SpriteHandle PointIcon;  // the game's large icon; null if it has none
};

}  // namespace Quenvale::GameCore::Features::Alerts
