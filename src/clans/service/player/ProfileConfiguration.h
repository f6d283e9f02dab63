#pragma once

#include "core/catalogs/CountriesContainer.h"
#include "core/catalogs/PredefinedIconsContainer.h"
#include "data/Settings.h"

namespace Quenvale::GameServer {

struct ProfileConfiguration {
  Engine::Settings<GameCore::PredefinedIconsContainer> profileIcons;
  Engine::Settings<GameCore::CountriesContainer> countries;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, profileIcons, countries); }
};

}  // namespace Quenvale::GameServer
