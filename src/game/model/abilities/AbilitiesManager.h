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

// Fires the six skills: puts what they do into the battle, which counts their time down and reports back. A
// skill can only be fired while there is a battle; whether it is unlocked and ready is for its button to ask.
class AbilitiesManager final : public BaseSavableManager {
 public:
  explicit AbilitiesManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  Engine::Event<TimerData> OnAbilityTimerUpdated;  // of a running skill, or of its cooldown
  Engine::Event<SkillType> OnAbilityCooldownStarted;
  Engine::Event<SkillType> OnAbilityCooldownEnded;

  std::string SaveKey() const override { return "ablts_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override {}

  void ApplyFirstAbility(Engine::Vector3 position);  // from which its missile starts
  void ApplySecondAbility();
  void ApplyThirdAbility(Engine::Vector3 position);  // where its effect is seen
  void ApplyFourthAbility();
  void ApplyFifthAbility();
  void ApplySixthAbility();
  void ResetCooldowns();  // all skills are ready at once
  bool IsReady(SkillType type) const;  // the player knows it, and it neither runs nor rests
  bool IsAnyResting() const;

  struct Times {
    float duration = 0;  // seconds
    float rest = 0;      // that follow, until it is ready again
  };
  Times TimesOf(SkillType type) const;  // with all that changes them at present

  // For the battle, which runs them.
  void StartCooldown(SkillType type) { OnAbilityCooldownStarted.Raise(type); }
  void EndCooldown(SkillType type) { OnAbilityCooldownEnded.Raise(type); }
  void UpdateAbilityTimer(TimerData timerData) { OnAbilityTimerUpdated.Raise(timerData); }
  void DestroySummon();  // the sixth skill has ended

 protected:
  // Skills end with the battle, and the tower keeps their levels.
  Engine::Json GenerateSave() override { return Engine::Json::Object(); }

 private:
  Engine::World& World() const;
  Emberfield::ECS::SpawnService& SpawnService() const;
  Emberfield::ECS::Ability Running(SkillType type) const;
  double ValueOf(SkillType type) const;  // at its present level

  const AbilitiesConfig* config = nullptr;
};

}  // namespace Quenvale::Emberfield::Model::Abilities
