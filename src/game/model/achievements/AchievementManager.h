#pragma once

#include <span>

#include "events/Event.h"
#include "game/model/BaseSavableManager.h"
#include "game/model/IManagerWithCounter.h"
#include "game/model/achievements/AchievementState.h"
#include "game/model/configuration/GameCollections.h"

namespace Quenvale::Emberfield::Model::Achievement {

// Raises achievements as the counts that they follow grow, level by level, and remembers whose rewards wait.
class AchievementManager final : public BaseSavableManager, public IManagerWithCounter {
 public:
  explicit AchievementManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  // With the achievement's id.
  Engine::Event<std::int32_t> LevelIncreased;
  Engine::Event<std::int32_t> DataChanged;  // its count, while there is a level left to reach
  Engine::Event<std::int32_t> ShowLevelIncreased;
  Engine::Event<> OnChangeAmountAvailableAchievement;

  std::string SaveKey() const override { return "achvmnt_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override {}

  void CheckCondition(AchievementType type);  // after each change of that count
  void ApplyAchievement(std::int32_t id);     // the reward of one level was taken; throws if there is none

  const AchievementSaveData* Get(std::int32_t id) const;  // none if there is none
  std::int32_t CheckCount(TabType tab) override;          // rewards that wait, whatever the tab

 protected:
  Engine::Json GenerateSave() override { return SaveHelper::Write(state); }

 private:
  std::span<const AchivementConfigData> Config() const;
  void IncreaseLevel(AchievementSaveData& achievement);

  AchievementState state;
};

}  // namespace Quenvale::Emberfield::Model::Achievement
