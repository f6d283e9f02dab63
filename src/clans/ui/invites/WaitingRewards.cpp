#include "clans/ui/invites/WaitingRewards.h"

#include "clans/service/core/ClansFeature.h"
#include "core/host/QVGC.h"
#include "monetisation/referrals/ReferralsFeature.h"

namespace Quenvale::Clans {

void CountWaitingRewards(const GameCore::Block<std::int32_t>& show) {
  using GameCore::Features::Referrals::ReferralsFeature;
  const auto* referrals = GameCore::QVGC::Features()->FindFeature<ReferralsFeature>();
  if (!referrals) return;
  referrals->Referrals().LoadRewardInformation(
      TheClans().State().Game()->PlayerId(),
      [show](const auto& information) { show(information->NotTakenCount()); },
      [show](auto&&...) { show(0); });
}

}  // namespace Quenvale::Clans
