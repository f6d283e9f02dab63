#pragma once

#include <cstdint>
#include <vector>

#include "data/Settings.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "scene/Color.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// How the prizes of one type look.
struct LuckyWheelViewConfiguration {
  std::int32_t itemType = 0;
  CatalogSingleSprite itemIcon;
  Engine::Color itemColor;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, itemType, itemIcon, itemColor); }
};

struct LuckyWheelViewConfig final : Engine::SettingsObject {
  CatalogSingleSprite background;
  CatalogSingleSprite currency;
  std::vector<LuckyWheelViewConfiguration> itemsView;

  // The first look for this type; a plain one if there is none.
  LuckyWheelViewConfiguration Of(std::int32_t itemType) const;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, background, currency, itemsView); }
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
