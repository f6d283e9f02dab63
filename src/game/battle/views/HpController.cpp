#include "game/battle/views/HpController.h"

#include "application/Application.h"
#include "entities/World.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/views/EnemySpawner.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/currency/FormatExtensions.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::ECS {
namespace {

using GameCore::Features::Localization::LocalizationFeature;
using GameCore::Features::Localization::TheTexts;

const Engine::ComponentType<HpController> hpControllerType;

constexpr float kSlideTime = 0.5f;

}  // namespace

void HpController::OnStart() {
  LocalizationFeature::OnLocalizeEvent().Add(*this, [this] { ShowHp(); });
  Engine::The<Engine::Scenes>().FindFirst<EnemySpawner>()->OnEnemyHealthUpdated.Add(
      *this, [this](const Model::HealthSaveData& health, bool) { UpdateView(health); });

  // The enemy may have been there before the bar.
  Engine::World* world = TheGame().BattleManager().World();
  if (!world) return;
  world->Filter<Enemy, Health>().Each(
      [this](Engine::Entity, Enemy&, Health& health) { UpdateView(*health.Data); });
}

void HpController::UpdateView(const Model::HealthSaveData& health) {
  if (!isShown) return;
  const double hp = health.Hp < 1 ? 0 : health.Hp;
  shownHp = hp;
  ShowHp();
  if (hp == 0) {  // a dead enemy's bar is empty at once, as its number says
    Engine::StopMotions(*this);
    return slider->SetValue(0);
  }
  Engine::Animate(*this).To(*slider, &Engine::Slider::Value, &Engine::Slider::SetValue,
                            static_cast<float>(hp / health.MaxHp), kSlideTime);
}

void HpController::ShowHp() {
  hpText->SetText(Model::FormatExtensions::ToBigNumberFormat(shownHp) + ' ' + TheTexts().Get("HP"));
}

void HpController::OnEnabled() {
  slider->SetValue(1);
  isShown = true;
  // The next enemy is on his way, and his health is known.
  shownHp = TheGame().BattleManager().Enemy().Health.Hp;
  ShowHp();
}

void HpController::OnDisabled() {
  Engine::StopMotions(*this);
  isShown = false;
  if (slider) slider->SetValue(1);
}

void HpController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, slider, hpText);
}

}  // namespace Quenvale::Emberfield::ECS
