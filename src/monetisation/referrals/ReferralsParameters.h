#pragma once

#include <cstdint>
#include <string>

#include "data/Fields.h"

namespace Quenvale::GameCore::Features::Referrals {

// What the parameter file of the referrals says.
struct ReferralsParameters {
  std::string url;                // of the server, without a slash at the end
  double inviteReward = 0;        // hard currency for each friend
  std::int64_t reloadPeriod = 0;  // seconds for which a list of friends is good

  void Describe(Engine::Fields& field) {
    field("url", url);
    field("invite_reward", inviteReward, Engine::AtLeast(0));
    field("reload_period", reloadPeriod, Engine::AtLeast(0));
  }
};

}  // namespace Quenvale::GameCore::Features::Referrals
