#pragma once

#include <memory>

#include "clans/service/clanserver/Clan.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "scene/Component.h"

namespace Quenvale::Clans {

class ClanCore;

// Always shows the shield of the player's clan, in the icon view on the same object.
class PlayerClanIconController final : public Engine::Component {
 public:
  void Inject(const ClanCore& newCore, const GameCore::PredefinedIconsContainer* newIcons);

 private:
  void Follow(const std::shared_ptr<Clan>& newClan);
  void Redraw();

  const ClanCore* core = nullptr;
  const GameCore::PredefinedIconsContainer* icons = nullptr;
  std::shared_ptr<Clan> clan;
};

}  // namespace Quenvale::Clans
