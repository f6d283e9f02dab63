#include "clans/ui/resources/ResourceTakeItem.h"

#include "clans/service/core/ClansFeature.h"
#include "clans/service/player/PlayerProfileCache.h"
#include "core/results/DelegateUtils.h"
#include "events/Bound.h"
#include "libs/text/AmountUtils.h"
#include "libs/text/DateUtils.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ResourceTakeItem> resourceTakeItemType;

}  // namespace

void ResourceTakeItem::Describe(Engine::Fields& field) {
  field("nicknameText", donor.name);
  field("playerIcon", donor.icon);
  ENGINE_FIELDS(field, amountText, timerText, resourceImage, defaultCanvas, lockedCanvas);
}

void ResourceTakeItem::SetData(const SharedDonation& newDonation, std::int64_t actualTime) {
  donation = newDonation;
  Engine::StopMotions(*this);
  defaultCanvas->SetAlpha(1);
  lockedCanvas->SetAlpha(0);
  amountText->SetText("+" + GameCore::AmountUtils::ToPrettyString(donation->value));
  const auto* resource =
      FindWarehouse()->GetResourceWithTypeById(donation->resourceType, donation->resourceId);
  resourceImage->SetEnabled(resource != nullptr);
  resourceImage->SetSprite(resource ? resource->icon : nullptr);
  ShowDonor();
  UpdateTimer(actualTime);
}

void ResourceTakeItem::ShowDonor() {
  donor.ShowUnknown(donation->playerId);
  const auto show = [this, shown = donation](const GameServer::PlayerProfileCache::Profile& profile) {
    if (shown == donation && profile->Id() == shown->playerId) donor.ShowProfile(*profile);
  };
  TheClans().State().ProfileCache()->GetPlayerAsync(donation->playerId, Engine::Bound(*this, show), {});
}

void ResourceTakeItem::UpdateTimer(std::int64_t actualTime) {
  const std::int64_t end = donation->grabTime + FindWarehouse()->State().Config.incomeDonationForgetTime;
  if (actualTime > end) return Object().SetActive(false);
  timerText->SetText(GameCore::DateUtils::SecondsToHHMMSS(end - actualTime));
}

void ResourceTakeItem::Lock(GameCore::Block<> onComplete) {
  constexpr float kFade = 0.2f;
  Engine::Animate(*this)
      .Fade(*defaultCanvas, 0, kFade)
      .Together()
      .Fade(*lockedCanvas, 1, kFade)
      .Call([onComplete] { GameCore::DelegateUtils::SafeInvoke(onComplete); });
}

}  // namespace Quenvale::Clans
