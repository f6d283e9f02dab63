#pragma once

#include <span>

#include "events/Event.h"
#include "game/model/BaseSavableManager.h"
#include "game/model/IManagerWithCounter.h"
#include "game/model/achievements/AchievementState.h"
#include "game/model/configuration/GameCollections.h"

namespace Quenvale::Emberfield::Model::Achievement {

// Raises the levels of achievements as their counts grow, and remembers which rewards the player can take.
class AchievementManager final : public BaseSavableManager, public IManagerWithCounter {
 public:
  explicit AchievementManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  // These events pass the achievement's id.
  Engine::Event<std::int32_t> LevelIncreased;
  Engine::Event<std::int32_t> DataChanged;  // the count has changed; not raised after the last level
  Engine::Event<std::int32_t> ShowLevelIncreased;
  Engine::Event<> OnChangeAmountAvailableAchievement;

  std::string SaveKey() const override { return "achvmnt_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override {}

  void CheckCondition(AchievementType type);  // call it when this count has changed
  void ApplyAchievement(std::int32_t id);     // call it when a reward was taken; throws for an unknown id

  const AchievementSaveData* Get(std::int32_t id) const;  // null for an unknown id
  std::int32_t CheckCount(TabType tab) override;          // rewards that the player can take; ignores `tab`

 protected:
  Engine::Json GenerateSave() override { return SaveHelper::Write(state); }

 private:
  std::span<const AchivementConfigData> Config() const;
  void IncreaseLevel(AchievementSaveData& achievement);

  AchievementState state;
};

}  // namespace Quenvale::Emberfield::Model::Achievement
