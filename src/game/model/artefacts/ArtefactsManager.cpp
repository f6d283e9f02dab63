#include "game/model/artefacts/ArtefactsManager.h"

#include <algorithm>
#include <stdexcept>

#include "application/Application.h"
#include "application/Random.h"
#include "core/clock/TimeModule.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/world/SumOf.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/quests/TutorialQuestsManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/tower/TowerState.h"

namespace Quenvale::Emberfield::Model::Artefacts {
namespace {

using GameCore::Features::Chronometer::TimeModule;

constexpr std::int32_t kArtefactsOfHero = 3;
constexpr std::int32_t kFirstHero = 0;  // the hero who gets the player's first artefact
constexpr std::int32_t kFirstArtefact = 2;

}  // namespace

Engine::Task<> ArtefactsManager::Initialize() {
  config = gameMediator.Configuration().GetConfig<ArtefactsConfig>();
  RestoreState(state);
  // Removes artefacts that the game no longer has.
  std::erase_if(state.Artefacts, [this](const ArtefactSaveData& artefact) {
    return std::ranges::none_of(config->artefacts, [&](const ArtefactData& data) {
      return data.unitId == artefact.UnitSlotId && data.slotId == artefact.SlotId;
    });
  });
  if (FreeForgeEnd() > TimeModule::TotalTime()) StartFreeTimer();
  gameMediator.CurrencyManager().CurrencyAmountChanged.Add(*this, [this](CurrencyType type) {
    if (type == CurrencyType::ForgeTokens) OnActiveCounter.Raise();
  });
  co_return;
}

const GameData& ArtefactsManager::Data() const {
  return gameMediator.Configuration().GameConfig().Data;
}

ForgeResult ArtefactsManager::Forge(ArtefactSource source) {
  ForgeResult result{.artefact = TryCreateArtefact(source)};
  gameMediator.StatisticManager().AddAchievementData(AchievementType::ForgeAttempts, 1);
  if (!result.artefact) {
    result.compensation =
        gameMediator.BattleManager().CalculateRewardForNearBoss() * Data().ForgeFailCompensation;
    gameMediator.CurrencyManager().AddCurrency(CurrencyType::Gold, result.compensation);
  }
  UpdateTimer(source);
  gameMediator.Save(false);
  return result;
}

std::optional<ArtefactSaveData> ArtefactsManager::TryCreateArtefact(ArtefactSource source) {
  if (IsFirstAttempt()) return AddArtefact(kFirstHero, kFirstArtefact);
  auto& random = Engine::The<Engine::Random>();
  if (random.Decimal() >= ChanceOf(source)) return {};
  const std::int32_t hero = random.Whole(0, kHeroes);
  return AddArtefact(hero, random.Whole(0, kArtefactsOfHero));
}

bool ArtefactsManager::IsFirstAttempt() const {
  return gameMediator.StatisticManager().GetAhievementData(AchievementType::ForgeAttempts) == 0;
}

float ArtefactsManager::ChanceOf(ArtefactSource source) const {
  if (IsFirstAttempt()) return 1;
  const float help = GetForgingModificator();
  switch (source) {
    case ArtefactSource::Token:
      return Data().ForgeArtefactChance + help;
    case ArtefactSource::Hard:
      return Data().ForgeArtefactHardChance + help;
    case ArtefactSource::Free:
      return Data().ForgeArtefactFreeChance + help;
    case ArtefactSource::Pro:
      return Data().ForgeArtefactProChance + help;
  }
  return 0;
}

float ArtefactsManager::GetForgingModificator() const {
  Engine::World* world = gameMediator.BattleManager().World();
  return world ? Emberfield::ECS::SumOf<Emberfield::ECS::ArtefactForgingChanceModificator>(*world) : 0;
}

ArtefactSaveData ArtefactsManager::AddArtefact(std::int32_t unitSlotId, std::int32_t slotId) {
  ArtefactSaveData* artefact = Find(unitSlotId, slotId);
  if (artefact) {
    ++artefact->Amount;
  } else {
    artefact = &state.Artefacts.emplace_back(ArtefactSaveData{.UnitSlotId = unitSlotId, .SlotId = slotId});
  }
  const ArtefactSaveData made = *artefact;
  ArtefactUpdated.Raise(unitSlotId);
  gameMediator.StatisticManager().AddAchievementData(AchievementType::ArtifactsCreated, 1);
  gameMediator.TutorialQuestsManager().UpdateCondition(TutorialQuestType::ArtefactCreated);
  return made;
}

void ArtefactsManager::UpdateTimer(ArtefactSource source) {
  if (source == ArtefactSource::Pro) {
    state.ProForgeTime = TimeModule::TotalTime();
    TimersUpdated.Raise();
  }
  if (source != ArtefactSource::Free) return;
  state.FreeForgeTime = TimeModule::TotalTime();
  StartFreeTimer();
  TimersUpdated.Raise();
  OnActiveCounter.Raise();
}

std::int64_t ArtefactsManager::FreeForgeEnd() const {
  return state.FreeForgeTime + Data().ForgeFreeArtefactPeriod;
}

std::int64_t ArtefactsManager::ProForgeEnd() const {
  return state.ProForgeTime + Data().ForgeProArtefactPeriod;
}

bool ArtefactsManager::HasTokens() const {
  return gameMediator.CurrencyManager().HasEnoughCurrency(CurrencyType::ForgeTokens,
                                                          Data().ForgeArtefactCost);
}

void ArtefactsManager::StartFreeTimer() {
  timerFree = std::make_unique<Utils::Timer>(state.FreeForgeTime, FreeForgeEnd(), [this] {
    timerFree.reset();
    OnActiveCounter.Raise();
  });
}

ArtefactSaveData* ArtefactsManager::Find(std::int32_t unitSlotId, std::int32_t slotId) {
  const auto found = std::ranges::find_if(state.Artefacts, [&](const ArtefactSaveData& artefact) {
    return artefact.UnitSlotId == unitSlotId && artefact.SlotId == slotId;
  });
  return found == state.Artefacts.end() ? nullptr : &*found;
}

void ArtefactsManager::UpgradeArtefact(std::int32_t unitSlotId, std::int32_t slotId) {
  ArtefactSaveData* artefact = Find(unitSlotId, slotId);
  if (!artefact) throw std::runtime_error("There is no such artefact to upgrade");
  artefact->Amount -= GetMaxAmount(artefact->Level);
  ++artefact->Level;
  gameMediator.StatisticManager().AddAchievementData(AchievementType::AllArtifactsLevel, 1);
  ArtefactUpdated.Raise(unitSlotId);
}

void ArtefactsManager::UpgradeAllArtefacts() {
  for (std::size_t i = 0; i < state.Artefacts.size(); ++i) {
    UpgradeArtefact(state.Artefacts[i].UnitSlotId, state.Artefacts[i].SlotId);
  }
}

std::int32_t ArtefactsManager::CountUpgradable() const {
  const auto canGrow = [this](const ArtefactSaveData& artefact) {
    return artefact.Amount >= GetMaxAmount(artefact.Level);
  };
  return static_cast<std::int32_t>(std::ranges::count_if(state.Artefacts, canGrow));
}

double ArtefactsManager::GetArtefactValue(float level, const ArtefactData& artefactData,
                                          std::int32_t addLevels) const {
  return (addLevels + level) * artefactData.baseMultiplier;
}

double ArtefactsManager::GetArtefactsModificator(std::int32_t unitSlotId) const {
  const ArtefactSaveData* first = nullptr;
  std::int32_t levels = 0;
  for (const ArtefactSaveData& artefact : state.Artefacts) {
    if (artefact.UnitSlotId != unitSlotId) continue;
    if (!first) first = &artefact;
    levels += static_cast<std::int32_t>(artefact.Level);
  }
  if (!first) return 0;
  // The multipliers of the hero's first artefact count for all his artefacts.
  const ArtefactData& data = GetData(unitSlotId, first->SlotId);
  const float additional = data.additionalMultiplier * (levels - 1) - 1;
  return (levels < 1 ? 0.0 : data.baseMultiplier) + additional;
}

std::int32_t ArtefactsManager::CheckCount(TabType) {
  return !timerFree || HasTokens();
}

}  // namespace Quenvale::Emberfield::Model::Artefacts
