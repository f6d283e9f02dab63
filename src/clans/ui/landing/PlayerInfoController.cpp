#include "clans/ui/landing/PlayerInfoController.h"

#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "clans/service/core/ClansFeature.h"
#include "clans/service/player/PlayerProfileCache.h"
#include "clans/ui/kit/PlayerTexts.h"
#include "scene/ComponentType.h"
#include "text/Unicode.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<PlayerInfoController> playerInfoControllerType;

}  // namespace

void PlayerInfoController::OnCreated() {
  if (auto* badges = FindPlayerBadges()) badges->OnBadgesUpdate.Add(*this, [this] { UpdateView(); });
  UpdateView();
}

void PlayerInfoController::UpdateView() {
  const ClanCore& core = TheClans();
  const auto profile = core.State().ProfileCache()->LocalPlayer();
  const std::string name = PlayerTexts::NameOf(*profile);
  nickname->SetText(toUpper ? Engine::ToUpper(name) : name);
  profileIcon->SetIcon(profile->Icon(), core.ProfileIcons());
  triedBadge ? badgeView->ShowBadge(*triedBadge) : badgeView->Show(*profile);
}

void PlayerInfoController::TryBadge(const GameCore::ActiveBadge& badge) {
  triedBadge = badge;
  UpdateView();
}

}  // namespace Quenvale::Clans
