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

// How the award alert looks. The rewards stand in the order of this list; those that it doesn't know are not
// shown.
struct AwardsConfig {
  CatalogSingleSprite backgroundImage;
  std::vector<AwardData> awardsDataList;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, backgroundImage, awardsDataList); }
};

}  // namespace Quenvale::GameCore::Features::Alerts
