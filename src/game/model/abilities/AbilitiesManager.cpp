/*
 * Turns the use of a skill into entities in the battle's World. Running builds an Ability from the
 * config, and the Apply functions create an entity with it, alone or together with a component for
 * the skill's bonus. No list of running skills is kept here: IsReady, IsAnyResting and
 * ResetCooldowns look for Ability and AbilityCooldown components in that World. Initialize has to
 * come first, because it sets the config that the times and effects are read from.
 */
#include "game/model/abilities/AbilitiesManager.h"

#include <stdexcept>

#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "entities/World.h"
#include "game/battle/components/Attacks.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/components/Towers.h"
#include "game/battle/timers/SkillTimes.h"
#include "game/battle/world/ServiceContainer.h"
#include "game/battle/world/SpawnService.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/FirstWith.h"
#include "game/model/quests/TutorialQuestsManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/tower/Strength.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::Model::Abilities {
namespace {

namespace Components = Emberfield::ECS;

}  // namespace

Engine::Task<> AbilitiesManager::Initialize() {
  config = gameMediator.Configuration().GetConfig<AbilitiesConfig>();
  co_return;
}

Engine::World& AbilitiesManager::World() const {
  if (Engine::World* world = gameMediator.BattleManager().World()) return *world;
  throw std::logic_error("Skills need a battle");
}

Components::SpawnService& AbilitiesManager::SpawnService() const {
  const auto& root = GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root);
  if (const auto* services = root.Get<Components::ServiceContainer>()) {
    return services->Get<Components::SpawnService>();
  }
  throw std::logic_error("Skills need a battle");
}

// The times are the configured ones, without the battle's bonuses that TimesOf adds. Effect points
// into the config, so the config has to outlive the Ability.
Components::Ability AbilitiesManager::Running(SkillType type) const {
  const SkillData& data = config->Get(type);
  return {.Type = type,
          .Time = static_cast<float>(data.duration),
          .CooldownTime = static_cast<float>(data.cooldown),
          .Effect = &data.viewData.abilityEffect};
}

double AbilitiesManager::ValueOf(SkillType type) const {
  return gameMediator.TowerManager().CalculateAbilityValue(type, 0);
}

void AbilitiesManager::ApplyFirstAbility(Engine::Vector3 position) {
  const Components::Ability ability = Running(SkillType::SuperStrike1);
  const MissileViewData& missile = ability.Effect->ViewData();
  // The skill's time and its strike are separate entities. Both are created before the use is
  // counted, so a call without a battle throws and leaves the statistics alone.
  World().Create(ability);
  World().Create(Components::AttackRequest{
      .SpawnPoint = position,
      .Position = gameMediator.BattleManager().EnemyPosition() + missile.offset,
      .ViewData = &missile,
      .Damage = Strength(gameMediator).SuperStrikeAttack(),
      .Source = Components::DamageSourceType::SkillFirst,
      .IsCritical = true,
      .IsDamageVisible = true,
  });
  gameMediator.StatisticManager().AddAchievementData(AchievementType::SuperStrikeCount, 1);
  gameMediator.TutorialQuestsManager().UpdateCondition(TutorialQuestType::FirstSkillUsed);
}

void AbilitiesManager::ApplySecondAbility() {
  const double value = ValueOf(SkillType::DeathStrike2);
  // The bonus sits on the same entity as the Ability, so deleting that entity ends both together.
  World().Create(Running(SkillType::DeathStrike2), Components::CritChanceModificator{value});
}

void AbilitiesManager::ApplyThirdAbility(Engine::Vector3 position) {
  const Components::Ability ability = Running(SkillType::WarCry3);
  SpawnService().SpawnEffectAbility(ability.Effect->ViewData().tapTemplate, position);
  World().Create(ability, Components::TowerUnitsDamageModificator{ValueOf(ability.Type)});
}

void AbilitiesManager::ApplyFourthAbility() {
  Components::Ability ability = Running(SkillType::Damage4);
  // Running returned a copy, so clearing the pointer leaves the config's effect in place.
  ability.Effect = nullptr;  // this skill shows no effect
  World().Create(ability, Components::TapModuleDamageMultiplier{ValueOf(ability.Type)});
}

void AbilitiesManager::ApplyFifthAbility() {
  World().Create(Running(SkillType::Midas5), Components::GoldForTapAbility{});
}

void AbilitiesManager::ApplySixthAbility() {
  const Components::Ability ability = Running(SkillType::Summon6);
  // The opening effect is spawned before the unit because SpawnSummonUnit takes it. DestroySummon
  // does the same with the closing effect.
  auto& effect = SpawnService().SpawnTap(ability.Effect->SummonViewData().openController);
  World().Create(ability, Components::SummonUnit{});
  gameMediator.TowerManager().SpawnSummonUnit(effect, Components::kSummonSlot);
}

void AbilitiesManager::DestroySummon() {
  const AbilityEffect& effect = config->Get(SkillType::Summon6).viewData.abilityEffect;
  gameMediator.TowerManager().DestroySummnoUnit(
      SpawnService().SpawnTap(effect.SummonViewData().closeController));
}

AbilitiesManager::Times AbilitiesManager::TimesOf(SkillType type) const {
  const SkillData& data = config->Get(type);
  const auto duration = static_cast<float>(data.duration);
  const auto rest = static_cast<float>(data.cooldown);
  Engine::World* world = gameMediator.BattleManager().World();
  if (!world) return {duration, rest};
  // Duration is multiplied but cooldown is divided, since the bonus on a cooldown is a speed: 30 s
  // with a factor of 1.5 run for 45 s, and 600 s at speed 2 rest for 300 s.
  return {duration * Components::SkillDurationFactor(*world, type),
          rest / Components::SkillCooldownSpeed(*world, type)};
}

bool AbilitiesManager::IsReady(SkillType type) const {
  const auto& skills = gameMediator.TowerManager().Abilities();
  Engine::World* world = gameMediator.BattleManager().World();
  // Level 0 means that the skill isn't unlocked yet. The world is tested here too, as the filters
  // below need it.
  if (!world || GetFirstWith(skills, &AbilitySaveData::Type, type).Level == 0) return false;
  bool isReady = true;
  // Generic, so that the same test serves both component types. A running or resting entry blocks
  // only its own skill: WarCry3 cooling down leaves Midas5 ready.
  const auto look = [&](Engine::Entity, const auto& busy) { isReady = isReady && busy.Type != type; };
  world->Filter<Components::Ability>().Each(look);
  world->Filter<Components::AbilityCooldown>().Each(look);
  return isReady;
}

bool AbilitiesManager::IsAnyResting() const {
  Engine::World* world = gameMediator.BattleManager().World();
  return world && !world->Filter<Components::AbilityCooldown>().IsEmpty();
}

void AbilitiesManager::ResetCooldowns() {
  Engine::World* world = gameMediator.BattleManager().World();
  if (!world) return;
  world->Filter<Components::AbilityCooldown>().Each(
      [&](Engine::Entity entity, Components::AbilityCooldown& cooldown) {
        // The type is read before the delete, because cooldown refers to data of the entity being
        // deleted. Running skills aren't touched.
        EndCooldown(cooldown.Type);
        world->Delete(entity);
      });
}

}  // namespace Quenvale::Emberfield::Model::Abilities
