#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/Settings.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "scene/Color.h"
#include "scene/Template.h"

namespace Quenvale::GameCore::Features::DailyLogin {

// How the cell of a day looks if it holds a reward of this type.
struct RewardViewConfig {
  std::int32_t Type = 0;
  Engine::Template CustomRewardViewTemplate;  // with a RewardViewController
  std::string LocalizationKey;                // of the reward's name
  bool Shine = false;
  Engine::Color BackgroundColor;
  Engine::Color RewardCountTextColor;
  Engine::Color RewardNameTextColor;
  Engine::Color RewardTakeColor;  // of the mark on a reward that was taken

  void Describe(Engine::Fields& field);
};
using RewardItemView = RewardViewConfig;

class DailyLoginViewConfig final : public Engine::SettingsObject {
 public:
  CatalogSingleSprite Background;
  std::vector<RewardViewConfig> RewardItems;

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
