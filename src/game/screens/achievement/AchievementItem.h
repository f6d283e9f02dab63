#pragma once

#include <cstdint>
#include <vector>

#include "core/drops/DropItemReceiver.h"
#include "game/input/InputHandler.h"
#include "game/model/achievements/AchievementState.h"
#include "game/model/configuration/GameCollections.h"
#include "game/screens/achievement/AchievementStar.h"
#include "game/screens/upgrades/BaseItem.h"
#include "game/screens/upgrades/SliderController.h"
#include "scene/Template.h"

namespace Quenvale::Emberfield::UI::Achievement {

// Shows one achievement: its progress, a star for each level, and a button while a reward waits.
class AchievementItem final : public BaseItem {
 public:
  Engine::Event<> IndexChanged;  // its last waiting reward was taken

  using BaseItem::Init;
  // Rewards fly to `newReceiver`.
  void Init(std::int32_t id, Engine::Ref<GameCore::DropItems::DropItemReceiver> newReceiver);

  bool WaitsForPlayer() const override { return saveData && saveData->AplyCount > 0; }

  void SetState(bool isNextState);  // whether a reward waits
  void UpdateSliderValue(const Model::AchivementConfigData& config,
                         const Model::Achievement::AchievementSaveData& saveData);
  void SetStarActive(std::int32_t showLevel);
  // The level to which the bar leads: the next one, or the last.
  static const Model::LevelData& GetLvlFromConfig(const Model::AchivementConfigData& config,
                                                  const Model::Achievement::AchievementSaveData& saveData);

  void Describe(Engine::Fields& field) override;

 protected:
  void UpdateView() override;

 private:
  void ShowTexts();
  void Subscribe();
  void CreateStars();
  void Claim();
  void LetFly(const Model::LevelData& reward);
  const Model::LevelData& NextReward() const;

  Engine::Ref<Engine::Image> backGround;
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::SceneObject> shadow;
  Engine::Ref<Engine::Image> currencyImage;
  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::Text> desc;
  Engine::Ref<Engine::Text> rewardText;
  Engine::Ref<Engine::SceneObject> parrent;  // of the stars
  Engine::Template achievementStar;
  Engine::Ref<InputHandler> button;
  Engine::Ref<Engine::SceneObject> slider;
  SliderController sliderController;
  Engine::Ref<GameCore::DropItems::DropItemReceiver> receiver;

  const Model::AchivementConfigData* config = nullptr;
  const Model::Achievement::AchievementSaveData* saveData = nullptr;
  std::vector<Engine::Ref<AchievementStar>> stars;
};

}  // namespace Quenvale::Emberfield::UI::Achievement
