#pragma once

#include <optional>
#include <string>
#include <vector>

#include "events/Event.h"
#include "game/model/BaseSavableManager.h"
#include "game/model/configuration/TutorialQuestsConfig.h"

namespace Quenvale::Clans {
class ClansFeature;
}

namespace Quenvale::Emberfield::Model::TutorialQuests {

struct TutorialQuestsState {
  std::int32_t CurrentQuestIndex = 0;
  std::string CurrentKey;          // finds the quest if the list has changed; empty in older saves
  std::vector<std::string> Taken;  // keys of the quests whose rewards were taken; empty in the oldest saves
  bool IsReached = false;          // stays true if a prestige resets the count

  void Describe(Engine::Fields& field) {
    field("quest_index", CurrentQuestIndex, SaveHelper::kCount);
    field("quest", CurrentKey);
    field("taken", Taken);
    field("is_reached", IsReached);
  }
};

// The current milestone as the player sees it.
struct TutorialQuestCompletionData {
  std::int32_t Index = 0;
  TutorialQuestType Type{};
  std::int32_t Id = 0;  // see TutorialQuestData::id
  double CurrentValue = 0;
  double TargetValue = 0;
  std::string Key;  // of its text
  CurrencyType RewardType{};
  double RewardAmount = 0;

  bool IsReached() const { return CurrentValue >= TargetValue; }  // the reward can be taken
};

// The milestones: simple goals, each with a reward. The player sees the first one that he has reached,
// otherwise the nearest one. That is only chosen after a reward, at a prestige and at the start of the game;
// a newcomer begins with the first in the list.
class TutorialQuestsManager final : public BaseSavableManager {
 public:
  explicit TutorialQuestsManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  Engine::Event<> OnQuestUpdated;

  std::string SaveKey() const override { return "tut_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override;  // some goals count within one run

  // Empty once all milestones are done.
  const std::optional<TutorialQuestCompletionData>& CompletionData() const { return completionData; }

  // Call it after something that counts for milestones of this type.
  void UpdateCondition(TutorialQuestType type);
  void CompleteCurrentQuest();  // pays its reward; throws if all are done

 protected:
  Engine::Json GenerateSave() override { return SaveHelper::Write(state); }

 private:
  const TutorialQuestData* CurrentQuest() const { return config->Get(state.CurrentQuestIndex); }
  void TakeOverOlderSave();
  void FindSavedQuest();
  bool IsOpen(const TutorialQuestData& quest) const;  // its reward wasn't taken
  void GoToReachedQuest();                            // if there is one
  void GoToNextQuest();
  double Nearness(const TutorialQuestData& quest) const;  // 0 to 1, for one that wasn't reached
  double BeginOf(const TutorialQuestData& quest) const;
  double NearnessOfHero(std::int32_t slot) const;    // of hiring the hero
  double NearnessOfModule(std::int32_t slot) const;  // of building the module
  void UpdateCurrentQuest();
  double CurrentValueOf(const TutorialQuestData& quest) const;
  double BossesOfOneRun(double wanted) const;
  double HeroesWithEvolutions(std::int32_t count) const;  // in this run
  void FollowClans();

  TutorialQuestsState state;
  const TutorialQuestsConfig* config = nullptr;
  const Clans::ClansFeature* clans = nullptr;  // null if the settings leave it out
  std::optional<TutorialQuestCompletionData> completionData = TutorialQuestCompletionData();
};

}  // namespace Quenvale::Emberfield::Model::TutorialQuests
