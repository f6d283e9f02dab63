#include "game/screens/battle/AbilitiesContainer.h"

#include <stdexcept>

#include "canvas/ScreenPoints.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "game/battle/views/WorldCameraController.h"
#include "game/model/IGameMediator.h"
#include "game/model/abilities/AbilitiesManager.h"
#include "game/model/tower/TowerManager.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Battle {

using Emberfield::ECS::WorldCameraController;
using Model::SkillType;

namespace {

const Engine::ComponentType<AbilitiesContainer> abilitiesContainerType;

Engine::Vector3 PlaceBehind(const Engine::SceneObject& marker) {
  const auto& root = GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root);
  const auto* world = root.Get<WorldCameraController>();
  if (!world) throw std::runtime_error("No camera shows the battle");
  return world->Camera().ToWorld(Engine::LocalToScreen(marker, {}));
}

}  // namespace

void AbilitiesContainer::OnStart() {
  towerManager = &TheGame().TowerManager();
  abilitiesManager = &TheGame().AbilitiesManager();
  firstPlace = PlaceBehind(*targetForSpawnFirstAbility);
  thirdPlace = PlaceBehind(*targetForSpawnThirdAbility);

  for (const auto& button : buttons) InitButton(*button);
  towerManager->AbilityUpgraded.Add(*this, [this](SkillType) { UpdateView(); });
  towerManager->OnResetState.Add(*this, [this] { UpdateView(); });
  UpdateView();
}

void AbilitiesContainer::InitButton(AbilityButton& button) {
  button.Init();
  button.Clicked.Add(*this, [this, &button](SkillType) { OnButtonClicked(button); });
  abilitiesManager->OnAbilityTimerUpdated.Add(button, &AbilityButton::UpdateView);
  abilitiesManager->OnAbilityCooldownStarted.Add(button, &AbilityButton::StartCooldownTimer);
  abilitiesManager->OnAbilityCooldownEnded.Add(button, &AbilityButton::HideTimer);
}

void AbilitiesContainer::UpdateView() {
  for (const auto& ability : towerManager->Abilities()) {
    ButtonOf(ability.Type).Object().SetActive(ability.Level > 0);
  }
}

AbilityButton& AbilitiesContainer::ButtonOf(SkillType type) const {
  for (const auto& button : buttons) {
    if (button->Type() == type) return *button;
  }
  throw std::runtime_error("The skill " + std::string(Engine::NameOf(type)) + " has no button");
}

void AbilitiesContainer::OnButtonClicked(AbilityButton& button) {
  Apply(button.Type());
  button.StartAbilityTimer(button.Type());
}

void AbilitiesContainer::Apply(SkillType type) {
  switch (type) {
    case SkillType::SuperStrike1:
      return abilitiesManager->ApplyFirstAbility(firstPlace);
    case SkillType::DeathStrike2:
      return abilitiesManager->ApplySecondAbility();
    case SkillType::WarCry3:
      return abilitiesManager->ApplyThirdAbility(thirdPlace);
    case SkillType::Damage4:
      return abilitiesManager->ApplyFourthAbility();
    case SkillType::Midas5:
      return abilitiesManager->ApplyFifthAbility();
    case SkillType::Summon6:
      return abilitiesManager->ApplySixthAbility();
    case SkillType::None:
      return;
  }
}

void AbilitiesContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, buttons, targetForSpawnFirstAbility, targetForSpawnThirdAbility);
}

}  // namespace Quenvale::Emberfield::UI::Battle
