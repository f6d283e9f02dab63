#include "clans/ui/kit/PlayerClanIconController.h"

#include "clans/service/core/ClanCore.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<PlayerClanIconController> playerClanIconControllerType;

}  // namespace

void PlayerClanIconController::Inject(const ClanCore& newCore,
                                      const GameCore::PredefinedIconsContainer* newIcons) {
  if (core) core->State().OnClanChanged.Remove(*this);
  core = &newCore;
  icons = newIcons;
  core->State().OnClanChanged.Add(*this, &PlayerClanIconController::Follow);
  Follow(core->State().Clan());
}

void PlayerClanIconController::Follow(const std::shared_ptr<Clan>& newClan) {
  if (clan) clan->OnUpdated.Remove(*this);
  clan = newClan;
  if (clan) clan->OnUpdated.Add(*this, &PlayerClanIconController::Redraw);
  Redraw();
}

void PlayerClanIconController::Redraw() {
  Object().Get<PredefinedIconView>().SetIcon(clan ? clan->Icon : nullptr, icons);
}

}  // namespace Quenvale::Clans
