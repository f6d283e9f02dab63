#pragma once

#include "events/Event.h"
#include "game/battle/components/Abilities.h"
#include "game/model/BaseSavableManager.h"
#include "game/model/TimerData.h"
#include "game/model/configuration/AbilitiesConfig.h"
#include "scene/Geometry.h"

namespace Engine {
class World;
}

namespace Quenvale::Emberfield::ECS {
class SpawnService;
}

namespace Quenvale::Emberfield::Model::Abilities {

// Fires the six skills: adds their effects to the battle, which counts their time down. The Apply functions
// throw without a battle. The buttons check whether a skill is ready.
class AbilitiesManager final : public BaseSavableManager {
 public:
  explicit AbilitiesManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  Engine::Event<TimerData> OnAbilityTimerUpdated;  // time left of a skill or its cooldown
  Engine::Event<SkillType> OnAbilityCooldownStarted;
  Engine::Event<SkillType> OnAbilityCooldownEnded;

  std::string SaveKey() const override { return "ablts_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override {}

  void ApplyFirstAbility(Engine::Vector3 position);  // where the missile starts
  void ApplySecondAbility();
  void ApplyThirdAbility(Engine::Vector3 position);  // where the effect is shown
  void ApplyFourthAbility();
  void ApplyFifthAbility();
  void ApplySixthAbility();
  void ResetCooldowns();
  bool IsReady(SkillType type) const;  // unlocked, not running and not cooling down
  bool IsAnyResting() const;

  struct Times {
    float duration = 0;  // seconds
    float rest = 0;      // seconds of cooldown
  };
  Times TimesOf(SkillType type) const;  // including the battle's bonuses

  // Called by the battle.
  void StartCooldown(SkillType type) { OnAbilityCooldownStarted.Raise(type); }
  void EndCooldown(SkillType type) { OnAbilityCooldownEnded.Raise(type); }
  void UpdateAbilityTimer(TimerData timerData) { OnAbilityTimerUpdated.Raise(timerData); }
  void DestroySummon();

 protected:
  // Skills end with the battle, and TowerManager saves their levels.
  Engine::Json GenerateSave() override { return Engine::Json::Object(); }

 private:
  Engine::World& World() const;
  Emberfield::ECS::SpawnService& SpawnService() const;
  Emberfield::ECS::Ability Running(SkillType type) const;
  double ValueOf(SkillType type) const;  // at its present level

  const AbilitiesConfig* config = nullptr;
};

}  // namespace Quenvale::Emberfield::Model::Abilities
