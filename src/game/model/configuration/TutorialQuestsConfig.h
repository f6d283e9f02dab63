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
  // BuyHero, BuyModule: the slot of the hero or module. HeroesEvolved: how often each has to in one run; 0
  // counts every evolution of all runs.
  std::int32_t id = 0;
  double value = 0;     // the count that completes it
  CurrencyType rewardType{};
  double rewardAmount = 0;
  CustomEditor::Models::LocalizeKey key;  // saves know it by that
  // Shared by several, with "{[0]}" for the count; if there is none, it is the key's own.
  CustomEditor::Models::LocalizeKey text{};

  const std::string& TextKey() const { return text.ToString().empty() ? key : text; }

  void Describe(Engine::Fields& field);
};

// The milestones, in the order in which most players reach them. A save remembers the keys of those that were
// taken, so they can change places and get new ones between them. Each needs a key of its own.
class TutorialQuestsConfig final : public CustomEditor::Models::BaseConfig {
 public:
  std::vector<TutorialQuestData> quests;

  const TutorialQuestData* Get(std::int32_t index) const;  // none if all are done

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
