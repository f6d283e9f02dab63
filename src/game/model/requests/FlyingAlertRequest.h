#pragma once

#include "game/model/configuration/GameCollections.h"
#include "game/model/requests/BaseAlertRequest.h"
#include "game/model/requests/RoutArguments.h"

namespace Quenvale::Emberfield::Model {

// Asks for the alert that offers a flying bonus for an ad.
struct FlyingAlertRequest final : BaseAlertRequest {
  FlyingAlertRequest(const Model::FlyingBonusRewardData& rewards, AdsBonusRoutArg bonus)
      : FlyingBonusRewardData(rewards), Bonus(std::move(bonus)) {}

  const Model::FlyingBonusRewardData& FlyingBonusRewardData;  // owned by the settings
  AdsBonusRoutArg Bonus;
};

}  // namespace Quenvale::Emberfield::Model
