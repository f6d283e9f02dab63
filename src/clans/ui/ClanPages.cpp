#include "clans/ui/ClanPages.h"

#include "clans/service/core/ClansFeature.h"
#include "core/host/QVGC.h"
#include "monetisation/referrals/ReferralsFeature.h"

namespace Quenvale::Clans {

bool ShowClanTop(const FragmentsSystem& system, TopTargetType target, TopType type) {
  const auto options = std::make_shared<ClanTopOptions>();
  options->Target = target;
  options->Type = type;
  return system.ShowFragment(ClanFragmentKind::ClanTop, options);
}

bool ShowClanInfo(const FragmentsSystem& system, std::shared_ptr<Clan> clan, InfoType tab) {
  const auto options = std::make_shared<ClanInfoOptions>();
  options->ShownClan = std::move(clan);
  options->Tab = tab;
  return system.ShowFragment(ClanFragmentKind::ClanInfo, options);
}

bool ShowPlayerInfo(const FragmentsSystem& system, std::string playerId, std::shared_ptr<ClanUser> user,
                    std::shared_ptr<Clan> clan) {
  const auto options = std::make_shared<ProfileOptions>();
  options->PlayerId = std::move(playerId);
  options->User = std::move(user);
  options->ShownClan = std::move(clan);
  return system.ShowFragment(ClanFragmentKind::Player, options);
}

bool ShowClanEdit(const FragmentsSystem& system, GameCore::Block<> onClanCreateOrUpdate,
                  GameCore::Block<> onClanDelete) {
  const auto options = std::make_shared<ClanEditOptions>();
  options->OnClanCreateOrUpdate = std::move(onClanCreateOrUpdate);
  options->OnClanDelete = std::move(onClanDelete);
  return system.ShowFragment(ClanFragmentKind::ClanEdit, options);
}

bool HasInvites() {
  return GameCore::QVGC::Features()->FindFeature<GameCore::Features::Referrals::ReferralsFeature>();
}

}  // namespace Quenvale::Clans
