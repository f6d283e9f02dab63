#pragma once

#include <vector>

#include "core/catalogs/SpritePack.h"
#include "data/Settings.h"

namespace Quenvale::GameCore {

// The pictures that players and clans can choose. An icon's id is its index in `icons`.
struct PredefinedIconsContainer final : Engine::SettingsObject {
  SpritePack defaultIcon;
  std::vector<SpritePack> icons;

  int Count() const { return static_cast<int>(icons.size()); }
  const SpritePack& GetIconByIndexOrDefault(int index) const;

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::GameCore
