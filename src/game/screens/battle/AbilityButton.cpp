#include "game/screens/battle/AbilityButton.h"

#include "game/model/IGameMediator.h"
#include "game/model/tower/TowerManager.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Battle {

using Model::SkillType;

namespace {

const Engine::ComponentType<AbilityButton> abilityButtonType;

}  // namespace

void AbilityButton::Init() {
  button->Clicked().Add(*this, [this](auto&) { Clicked.Raise(type); });
  TheGame().TowerManager().OnResetState.Add(*this, [this] { HideTimer(type); });
  HideTimer(type);
}

void AbilityButton::UpdateView(Model::TimerData timerData) {
  if (static_cast<SkillType>(timerData.Type) != type) return;
  SetReady(false);
  timer->UpdateView(timerData.Time);
}

void AbilityButton::StartAbilityTimer(SkillType skill) {
  if (skill == type) StartTimer(false);
}

void AbilityButton::StartCooldownTimer(SkillType skill) {
  if (skill == type) StartTimer(true);
}

void AbilityButton::StartTimer(bool isCooldown) {
  timerBg->SetColor(isCooldown ? cooldownColor : skillActiveColor);
  timerText->SetColor(isCooldown ? cooldownTimerColor : skillActiveTimerColor);
  skillActiveGlow->SetActive(!isCooldown);
  SetReady(false);
}

void AbilityButton::HideTimer(SkillType skill) {
  if (skill != type) return;
  timer->Hide();
  skillActiveGlow->SetActive(false);
  SetReady(true);
}

void AbilityButton::SetReady(bool isReady) {
  button->TapHandler()->SetInteractable(isReady);
}

void AbilityButton::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, type, button, timerBg, timer, timerText, skillActiveGlow, cooldownColor,
                skillActiveColor, cooldownTimerColor, skillActiveTimerColor);
}

}  // namespace Quenvale::Emberfield::UI::Battle
