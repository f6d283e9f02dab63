#pragma once

#include <cstdint>
#include <vector>

#include "data/Names.h"
#include "game/model/currency/CurrencyType.h"
#include "libs/model/BaseConfig.h"
#include "libs/model/LocalizeKey.h"

namespace Quenvale::Emberfield::Model {

enum class TutorialQuestType : std::int32_t {
  BuyHero = 1,
  KillBoss = 2,
  TapsCount = 3,
  FlyingBonusTaken = 4,
  JoinClan = 5,
  AmuletActivated = 6,
  FirstSkillUsed = 7,
  ArtefactCreated = 8,
  PrestigeReset = 9,
  BuyModule = 10,
  BoosterActivated = 11,
  HeroesEvolved = 12,
  RouletteSpin = 13,
  FreeStoreItemTaken = 14,
};
ENGINE_NAMES(TutorialQuestType, BuyHero, KillBoss, TapsCount, FlyingBonusTaken, JoinClan, AmuletActivated,
             FirstSkillUsed, ArtefactCreated, PrestigeReset, BuyModule, BoosterActivated, HeroesEvolved,
             RouletteSpin, FreeStoreItemTaken)

struct TutorialQuestData {
  TutorialQuestType type{};
  // BuyHero, BuyModule: the slot of the hero or module. HeroesEvolved: how many evolutions a hero needs in
  // one run to be counted; 0 counts all evolutions of all runs.
  std::int32_t id = 0;
  double value = 0;  // the count that completes the quest
  CurrencyType rewardType{};
  double rewardAmount = 0;
  CustomEditor::Models::LocalizeKey key;  // identifies the quest in saves
  // A text that several quests share, with "{[0]}" for the count. If it is empty, `key` names the text.
  CustomEditor::Models::LocalizeKey text{};

  const std::string& TextKey() const { return text.ToString().empty() ? key : text; }

  void Describe(Engine::Fields& field);
};

// The milestones. Saves know them by their keys, so each needs its own. The first 34 keep their places, by
// which old saves know them. The others stand in the order in which most players reach them.
class TutorialQuestsConfig final : public CustomEditor::Models::BaseConfig {
 public:
  std::vector<TutorialQuestData> quests;

  const TutorialQuestData* Get(std::int32_t index) const;  // null beyond the last quest

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
