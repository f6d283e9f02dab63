#pragma once

#include <vector>

#include "game/screens/battle/AbilityButton.h"

namespace Quenvale::Emberfield::Model {
class TowerManager;
namespace Abilities {
class AbilitiesManager;
}
}  // namespace Quenvale::Emberfield::Model

namespace Quenvale::Emberfield::UI::Battle {

// Shows a button for each skill that the player has.
class AbilitiesContainer final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  void InitButton(AbilityButton& button);
  void UpdateView();
  void OnButtonClicked(AbilityButton& button);
  void Apply(Model::SkillType type);
  AbilityButton& ButtonOf(Model::SkillType type) const;

  std::vector<Engine::Ref<AbilityButton>> buttons;
  // Markers over the places in the world where the first and the third skill start.
  Engine::Ref<Engine::SceneObject> targetForSpawnFirstAbility;
  Engine::Ref<Engine::SceneObject> targetForSpawnThirdAbility;
  Engine::Vector3 firstPlace;  // in the world
  Engine::Vector3 thirdPlace;
  Model::TowerManager* towerManager = nullptr;
  Model::Abilities::AbilitiesManager* abilitiesManager = nullptr;
};

}  // namespace Quenvale::Emberfield::UI::Battle
