/*
 * Keeps a level for each configured relic, prices the next purchase or upgrade, and carries a
 * relic's bonus into the battle's world. Initialize has to run first, since it sets the config and
 * fills the list that the other methods search. UpgradeRelic raises the level before it touches
 * the world or raises its event, so both the modificators and the listeners work with the new
 * level.
 */
#include "game/model/relics/RelicsManager.h"

#include <algorithm>
#include <cmath>

#include "entities/World.h"
#include "game/battle/components/Modificators.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/FirstWith.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/statistics/StatisticManager.h"

namespace Quenvale::Emberfield::Model {
namespace {

namespace Components = Emberfield::ECS;

// Creates the entity if none has this id yet, so a later upgrade in the same world finds it again.
Engine::Entity FindRelic(Engine::World& world, std::int32_t id) {
  for (const Engine::Entity entity : world.Filter<Components::RelicModificator>()) {
    if (world.Get<Components::RelicModificator>(entity).Id == id) return entity;
  }
  return world.Create(Components::RelicModificator{id});
}

}  // namespace

Engine::Task<> RelicsManager::Initialize() {
  config = gameMediator.Configuration().GetConfig<RelicsConfig>();
  RelicsState saved;
  RestoreState(saved);
  // An update may have removed relics or brought new ones.
  for (const RelicData& relic : config->relics) {
    // A relic that is new to the config starts at level 0. One that the config no longer has isn't
    // copied, so the next save lacks it.
    const auto* found = FindFirstWith(saved.Relics, &RelicSaveData::Id, relic.id);
    state.Relics.push_back(found ? *found : RelicSaveData{.Id = relic.id});
  }
  co_return;
}

std::int32_t RelicsManager::RelicsCount() const {
  return std::ranges::count_if(state.Relics, [](const RelicSaveData& relic) { return relic.Level > 0; });
}

std::vector<RelicSaveData> RelicsManager::NotPurchasedRelics() const {
  std::vector<RelicSaveData> relics = state.Relics;
  std::erase_if(relics, [](const RelicSaveData& relic) { return relic.Level > 0; });
  return relics;
}

const RelicSaveData* RelicsManager::Get(std::int32_t id) const {
  return FindFirstWith(state.Relics, &RelicSaveData::Id, id);
}

void RelicsManager::UpgradeRelic(std::int32_t id) {
  RelicSaveData& relic = GetFirstWith(state.Relics, &RelicSaveData::Id, id);
  // Only the step from 0 to 1 counts as a creation, so this check has to come before the
  // increment.
  if (relic.Level == 0) {
    gameMediator.StatisticManager().AddAchievementData(AchievementType::RelicsCreated, 1);
  }
  ++relic.Level;
  // Without a battle, the next one begins with all relics.
  if (Engine::World* world = gameMediator.BattleManager().World()) ApplyRelicModificator(relic, *world);
  RelicUpgraded.Raise(id);
}

void RelicsManager::UpgradeAllRelics() {
  // Relics at level 0 are raised too, so they are created and count for the achievement.
  for (const RelicData& relic : config->relics) UpgradeRelic(relic.id);
}

std::int32_t RelicsManager::CheckCount(TabType) {
  const auto canPay = [this](double price) {
    return gameMediator.CurrencyManager().HasEnoughCurrency(CurrencyType::PrestigePoints, std::floor(price));
  };
  const bool canFind = RelicsCount() < config->TotalCount() && canPay(GetPurchasePrice());
  // `canFind` adds 1 if true: with a relic to find and two upgrades within reach, the result is 3.
  // Each price is checked on its own, so the player may be unable to pay for everything that is
  // counted.
  return canFind + std::ranges::count_if(state.Relics, [&](const RelicSaveData& relic) {
           const RelicData& data = config->Get(relic.Id);
           return relic.Level > 0 && !data.IsMaxed(relic.Level) && canPay(GetUpgradePrice(data, relic.Level));
         });
}

double RelicsManager::GetPurchasePrice() const {
  const std::int32_t created = RelicsCount();
  // With a base price of 10 and a multiplier of 2, the first relic costs 10, the second 10 * 2 * 1
  // = 20 and the third 10 * 2 * 2 = 40.
  return created == 0 ? config->baseRelicPrice
                      : config->baseRelicPrice * config->relicPriceMultiplier * created;
}

double RelicsManager::GetUpgradePrice(const RelicData& relicData, std::int32_t level) const {
  const auto& prices = relicData.upgradePrices;
  // The first price leads from level 1 to 2. With three prices, level 3 reads prices[2], while
  // levels 0 and 4 give 0.
  return level >= 1 && level <= std::ssize(prices) ? prices[level - 1] : 0;
}

void RelicsManager::ApplyRelicModificator(const RelicSaveData& relic, Engine::World& world) const {
  const RelicData& data = config->Get(relic.Id);
  // Each relic has one entity: with a new one, its earlier levels would count too.
  world.Add<Components::UpdateModificator>(
      FindRelic(world, relic.Id),
      {.SourceType = Components::ModificatorSourceType::Relic,
       .Id = relic.Id,
       .Types = {ModificatorType::TotalDamage, data.specialType},
       .Values = {data.GetTotalModificatorValue(relic.Level), data.GetSpecialModificatorValue(relic.Level)}});
}

}  // namespace Quenvale::Emberfield::Model
