#pragma once

#include <string>
#include <vector>

#include "libs/catalog/CatalogNamedSprite.h"
#include "scene/Template.h"

namespace Quenvale::GameCore::Features::Alerts {

// How one kind of reward is shown.
struct AwardData {
  std::string id;              // its key in the RewardDataContainer
  Engine::Template awardView;  // with a BaseAwardObject

  void Describe(Engine::Fields& field) {
    field("id", id);
    field("template", awardView);
  }
};

// Rewards are shown in the order of `awardsDataList`, and only if they are in it.
struct AwardsConfig {
  CatalogSingleSprite backgroundImage;
  std::vector<AwardData> awardsDataList;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, backgroundImage, awardsDataList); }
};

}  // namespace Quenvale::GameCore::Features::Alerts
