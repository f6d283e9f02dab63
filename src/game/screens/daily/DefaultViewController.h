#pragma once

#include <cstdint>
#include <vector>

#include "game/model/rewards/RewardData.h"
#include "retention/daily/RewardViewController.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::DailyLogin {

// The pictures of one type of reward.
struct Container {
  Model::Rewards::RewardType type{};
  std::vector<Engine::SpriteHandle> sprite;  // the first one is shown

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, type, sprite); }
};

// Shows a reward of the daily login: its picture and its amount.
class DefaultViewController final : public GameCore::Features::DailyLogin::RewardViewController {
 public:
  void Inject(const GameCore::Features::DailyLogin::DailyLoginReward& reward,
              const GameCore::Features::DailyLogin::RewardItemView& view) override;
  GameCore::Features::DailyLogin::SharedDropItem GetDropItemData() const override;
  void UpdateView(bool isShadowActive) override;
  void OnItemClick(GameCore::Block<> showPanel) override;

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<Engine::Image> image;
  Engine::Ref<Engine::Text> text;
  Engine::Ref<Engine::Image> proBlock;  // lies over a reward that can't be taken
  Engine::Color blockColor;             // of such a reward's picture
  std::vector<Container> spriteList;

  Model::Rewards::RewardType itemType{};
};

}  // namespace Quenvale::Emberfield::UI::DailyLogin
