#include "clans/ui/landing/PlayerInfoController.h"

#include "clans/service/core/ClansFeature.h"
#include "clans/service/player/PlayerProfileCache.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Unicode.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<PlayerInfoController> playerInfoControllerType;

}  // namespace

void PlayerInfoController::UpdateView() {
  const ClanCore& core = TheClans();
  const auto profile = core.State().ProfileCache()->LocalPlayer();
  const std::string name = profile->Nickname();
  nickname->SetText(toUpper ? Engine::ToUpper(name) : name);
  profileIcon->SetIcon(profile->Icon(), core.ProfileIcons());

  const auto* subscription = core.Settings().subsSprites[profile->SubscriptionId()];
  badgeIconContainer->SetActive(subscription != nullptr);
  if (subscription) badgeIconImage->SetSprite(subscription->simpleSprite);
}

}  // namespace Quenvale::Clans
