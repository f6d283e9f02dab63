/*
 * Bundles the settings that ClansFeature hands to ClanCore. Both configurations are held by
 * reference and must outlive the bundle, while the parameters and sprites are held by value.
 */
#pragma once

#include "clans/service/core/ClanParams.h"
#include "clans/service/core/ClansConfiguration.h"
#include "clans/service/player/ProfileConfiguration.h"
#include "core/catalogs/SpritePack.h"
#include "core/catalogs/SubscriptionSpritesContainer.h"

namespace Quenvale::Clans {

struct ClanFullSettings {
  const ClansConfiguration& configuration;
  ClanParams parameters;
  const GameServer::ProfileConfiguration& profileConfiguration;
  GameCore::SpritePack softCurPack;
  GameCore::SpritePack hardCurPack;
  GameCore::SpritePack scoreIconPack;
  GameCore::SubscriptionSpritesContainer subsSprites;
};

}  // namespace Quenvale::Clans
