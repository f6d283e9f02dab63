#pragma once

#include "core/catalogs/PredefinedIconsContainer.h"
#include "core/catalogs/SpritePack.h"
#include "data/Settings.h"

namespace Quenvale::Clans {

struct PerksConfig final : Engine::SettingsObject {
  Engine::Settings<GameCore::PredefinedIconsContainer> perkIcons;  // a perk's id is the index of its icon
  GameCore::SpritePack spherePack;
  GameCore::SpritePack pointPack;
  Engine::SpriteHandle pointLargeIcon;

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, perkIcons, spherePack, pointPack, pointLargeIcon);
  }
};

}  // namespace Quenvale::Clans
