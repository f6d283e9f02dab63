#include "game/model/quests/TutorialQuestsManager.h"

#include <algorithm>
#include <array>
#include <stdexcept>

#include "clans/service/core/ClansFeature.h"
#include "core/host/QVGC.h"
#include "game/model/IGameMediator.h"
#include "game/model/analytics/AnalyticsManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/guidance/Openings.h"
#include "game/model/guidance/Worth.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::Model::TutorialQuests {
namespace {

constexpr std::int32_t kCountOnce = 35;  // length of the list when saves had only CurrentQuestIndex

// Whether both count the same thing, and the first one is reached earlier.
bool IsBefore(const TutorialQuestData& first, const TutorialQuestData& second) {
  return first.type == second.type && first.id == second.id && first.value < second.value;
}

}  // namespace

Engine::Task<> TutorialQuestsManager::Initialize() {
  RestoreState(state);
  config = gameMediator.Configuration().GetConfig<TutorialQuestsConfig>();
  if (state.Taken.empty() && state.CurrentKey.empty()) TakeOverOlderSave();
  FollowClans();
  FindSavedQuest();
  const TutorialQuestData* quest = CurrentQuest();
  state.IsReached = state.IsReached && quest && IsOpen(*quest);
  const bool isNewcomer = quest && state.Taken.empty();  // a newcomer begins with the first one
  if (!state.IsReached && !isNewcomer) GoToNextQuest();
  UpdateCurrentQuest();
  co_return;
}

// Joining a clan was once the last milestone. A player who had taken them all already has its reward,
// wherever it stands now.
void TutorialQuestsManager::TakeOverOlderSave() {
  const std::int32_t taken = state.CurrentQuestIndex;
  for (const TutorialQuestData& quest : config->quests) {
    const bool isOldLast = taken == kCountOnce && quest.type == TutorialQuestType::JoinClan;
    if (std::ssize(state.Taken) < taken || isOldLast) state.Taken.push_back(quest.key);
  }
}

// In older saves, only the index tells which milestone was reached. It is still right for all but their last
// one.
void TutorialQuestsManager::FindSavedQuest() {
  if (state.CurrentKey.empty()) {
    state.IsReached = state.IsReached && state.CurrentQuestIndex < kCountOnce - 1;
    return;
  }
  const auto& quests = config->quests;
  const auto saved = std::ranges::find(quests, state.CurrentKey,
                                       [](const TutorialQuestData& quest) { return quest.key.ToString(); });
  state.CurrentQuestIndex = static_cast<std::int32_t>(saved - quests.begin());
}

bool TutorialQuestsManager::IsOpen(const TutorialQuestData& quest) const {
  return std::ranges::count(state.Taken, quest.key.ToString()) == 0;
}

// A milestone that the player can't reach yet doesn't hold up those behind it. Milestones that count the same
// thing come in the order of their counts, wherever they stand in the list.
void TutorialQuestsManager::GoToReachedQuest() {
  const auto& quests = config->quests;
  const auto isReached = [this](const TutorialQuestData& quest) {
    return IsOpen(quest) && CurrentValueOf(quest) >= quest.value;
  };
  auto reached = std::ranges::find_if(quests, isReached);
  if (reached == quests.end()) return;
  for (auto other = reached; other != quests.end(); ++other) {
    if (IsBefore(*other, *reached) && isReached(*other)) reached = other;
  }
  state.CurrentQuestIndex = static_cast<std::int32_t>(reached - quests.begin());
}

void TutorialQuestsManager::GoToNextQuest() {
  const auto& quests = config->quests;
  const auto nearest = std::ranges::max_element(
      quests, {}, [this](const TutorialQuestData& quest) { return IsOpen(quest) ? Nearness(quest) : -1; });
  const bool isLeft = nearest != quests.end() && IsOpen(*nearest);
  state.CurrentQuestIndex = static_cast<std::int32_t>((isLeft ? nearest : quests.end()) - quests.begin());
  GoToReachedQuest();
}

// A milestone that takes one press, such as a spin of the wheel, comes after all that are half done.
// Otherwise a player who doesn't want to spin would see it for days.
double TutorialQuestsManager::Nearness(const TutorialQuestData& quest) const {
  const double count = CurrentValueOf(quest);
  if (quest.type == TutorialQuestType::BuyHero && count == 0) return NearnessOfHero(quest.id);
  if (quest.type == TutorialQuestType::BuyModule) return NearnessOfModule(quest.id);
  const double begin = BeginOf(quest);
  if (quest.type == TutorialQuestType::PrestigeReset) {
    const std::int32_t firstStage = StageOf(Place::Prestige, gameMediator);
    const std::int32_t stage = gameMediator.BattleManager().StageNumber();
    const double thisRun = std::min(1.0, (stage - 1.0) / std::max(firstStage, 1));
    return std::max(0.0, (count - begin + thisRun) / (quest.value - begin + 1));
  }
  if (quest.value > 1) return std::max(0.0, (count - begin) / (quest.value - begin));
  const bool canPressAll =
      std::ranges::all_of(std::array{Place::Wheel, Place::Amulet, Place::Forge},
                          [this](Place place) { return Model::IsOpen(place, gameMediator); });
  return canPressAll ? 0.5 : 0;
}

// The count of the previous milestone of this kind. Progress begins there: otherwise the end of a long row
// would always seem near.
double TutorialQuestsManager::BeginOf(const TutorialQuestData& quest) const {
  double begin = 0;
  for (const TutorialQuestData& other : config->quests) {
    if (IsBefore(other, quest)) begin = std::max(begin, other.value);
  }
  return begin;
}

double TutorialQuestsManager::NearnessOfHero(std::int32_t slot) const {
  const TowerManager& tower = gameMediator.TowerManager();
  const UnitData& hero = tower.GetUnitData(tower.GetUnit(slot).Id);
  const double price = tower.CalculateUpgradePrice(hero.basePrice, hero.upgradePriceData, 0, 1);
  return gameMediator.BattleManager().NearnessOf(price);
}

double TutorialQuestsManager::NearnessOfModule(std::int32_t slot) const {
  TowerManager& tower = gameMediator.TowerManager();
  const ModuleSaveData& module = tower.GetModule(slot);
  if (!IsModuleOpen(module, gameMediator)) return 0;
  const ModuleData& data = tower.GetModuleData(module.Id);
  const double material = gameMediator.CurrencyManager().GetCurrencyAmount(data.currencyType);
  return std::min(1.0, material / data.GetModulePrice(0));
}

void TutorialQuestsManager::ResetState() {
  if (!state.IsReached) GoToNextQuest();
  if (CurrentQuest()) UpdateCurrentQuest();
}

// OnClanChanged also comes when the player founds a clan, or was accepted into one while he was away.
void TutorialQuestsManager::FollowClans() {
  const auto* features = GameCore::QVGC::Features();
  clans = features ? Clans::ClanFeatureExtensions::Clans(*features) : nullptr;
  if (!clans) return;
  clans->Core().State().OnClanChanged.Add(*this,
                                          [this](auto&&) { UpdateCondition(TutorialQuestType::JoinClan); });
}

void TutorialQuestsManager::UpdateCondition(TutorialQuestType type) {
  const TutorialQuestData* quest = CurrentQuest();
  if (quest && !state.IsReached) GoToReachedQuest();
  if (quest && (quest->type == type || quest != CurrentQuest())) UpdateCurrentQuest();
}

void TutorialQuestsManager::CompleteCurrentQuest() {
  const TutorialQuestData* quest = CurrentQuest();
  if (!quest) throw std::logic_error("All milestones are done");
  gameMediator.CurrencyManager().AddCurrency(quest->rewardType, quest->rewardAmount);
  state.Taken.push_back(quest->key);
  state.IsReached = false;
  GoToNextQuest();
  gameMediator.Save(false);
  UpdateCurrentQuest();
  OnQuestUpdated.Raise();
}

void TutorialQuestsManager::UpdateCurrentQuest() {
  const TutorialQuestData* quest = CurrentQuest();
  if (!quest) {
    gameMediator.AnalyticsManager().ReportCompleteAllMilestones();
    completionData.reset();
    return;
  }
  state.CurrentKey = quest->key;
  const double count = CurrentValueOf(*quest);
  state.IsReached = state.IsReached || count >= quest->value;
  completionData =
      TutorialQuestCompletionData{.Index = state.CurrentQuestIndex,
                                  .Type = quest->type,
                                  .Id = quest->id,
                                  .CurrentValue = state.IsReached ? std::max(count, quest->value) : count,
                                  .TargetValue = quest->value,
                                  .Key = quest->TextKey(),
                                  .RewardType = quest->rewardType,
                                  .RewardAmount = quest->rewardAmount};
  OnQuestUpdated.Raise();
}

double TutorialQuestsManager::CurrentValueOf(const TutorialQuestData& quest) const {
  const auto counted = [this](AchievementType type) {
    return gameMediator.StatisticManager().GetAhievementData(type);
  };
  switch (quest.type) {
    case TutorialQuestType::BuyHero:
      return gameMediator.TowerManager().GetUnit(quest.id).Level;
    case TutorialQuestType::BuyModule:
      return gameMediator.TowerManager().GetModule(quest.id).Level;
    case TutorialQuestType::KillBoss:
      return BossesOfOneRun(quest.value);
    case TutorialQuestType::JoinClan:
      return !clans || clans->Core().State().IsMember();
    case TutorialQuestType::TapsCount:
      return counted(AchievementType::TapsCount);
    case TutorialQuestType::FlyingBonusTaken:
      return counted(AchievementType::FlyingBonusesCleared);
    case TutorialQuestType::AmuletActivated:
      return counted(AchievementType::AmuletActivated);
    case TutorialQuestType::FirstSkillUsed:
      return counted(AchievementType::SuperStrikeCount);
    case TutorialQuestType::ArtefactCreated:
      return counted(AchievementType::ArtifactsCreated);
    case TutorialQuestType::PrestigeReset:
      return counted(AchievementType::PrestigeCleared);
    case TutorialQuestType::BoosterActivated:
      return counted(AchievementType::BoostersActivated);
    case TutorialQuestType::HeroesEvolved:
      return quest.id == 0 ? counted(AchievementType::HeroesEvolved) : HeroesWithEvolutions(quest.id);
    case TutorialQuestType::RouletteSpin:
      return counted(AchievementType::RouletteSpin);
    case TutorialQuestType::FreeStoreItemTaken:
      return counted(AchievementType::FreeStoreItemTaken);
  }
  throw std::out_of_range("There is no milestone of the type " + Engine::NameOf(quest.type));
}

// The bosses of this run, or of the longest run if those are enough: the player may have beaten them while he
// saw another milestone.
double TutorialQuestsManager::BossesOfOneRun(double wanted) const {
  const auto& battle = gameMediator.BattleManager();
  const std::int32_t most = battle.FurthestStage() - 1;
  return most >= wanted ? most : battle.StageNumber() - 1;
}

double TutorialQuestsManager::HeroesWithEvolutions(std::int32_t count) const {
  return static_cast<double>(
      std::ranges::count_if(gameMediator.TowerManager().Units(), [count](const TowerUnitSaveData& hero) {
        return std::ssize(hero.Abilities) >= count;  // each evolution has taught him one
      }));
}

}  // namespace Quenvale::Emberfield::Model::TutorialQuests
