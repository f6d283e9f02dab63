/*
 * Runs the page of modules: it gives each row its id, sends a row's upgrade request to the
 * purchase dialog, and shows the sums that the modules yield together. Init subscribes to events
 * of the tower, the relics and the amulet, and each of them redraws the whole page through
 * UpdateView. After Init, enabling the page redraws it as well.
 */
#include "game/screens/tower/ModuleScreenController.h"

#include "game/model/IGameMediator.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/relics/RelicsManager.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/upgrades/DamageText.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

using Model::FormatExtensions::ToBigNumberFormat;

const Engine::ComponentType<ModuleScreenController> moduleScreenControllerType;

// The gradient is hidden from this scroll position upwards: at 0.97 there is none, at 0.5 it
// shows.
constexpr float kTop = 0.95f;
// Entry i belongs to module i + 1, in step with buffs. The loop over buffs indexes this array, so
// it must not be shorter than buffs.
constexpr std::array kPassiveKeys{"DRAGON_HEAD_PASSIVE", "MACHINE_GUN_PASSIVE", "MAGICK_BALL_PASSIVE"};

}  // namespace

void ModuleScreenController::Init() {
  gradient->SetActive(false);
  scrollRect->ValueChanged.Add(*this,
                               [this](Engine::Vector2 position) { gradient->SetActive(position.y < kTop); });

  const auto update = [this](auto&&...) { UpdateView(); };
  TheGame().TowerManager().ModuleUpgraded.Add(*this, update);
  TheGame().TowerManager().UnitUpgraded.Add(*this, update);
  TheGame().TowerManager().UpdateModificator.Add(*this, update);
  TheGame().RelicsManager().RelicUpgraded.Add(*this, update);
  TheGame().AmuletManager().OnAmuletPartActivated.Add(*this, update);
  TheGame().AmuletManager().OnAmuletPartDeactivated.Add(*this, update);

  for (std::size_t i = 0; i < moduleItems.size(); ++i) {
    // Index 0 gets id 1, so the order of moduleItems decides which module a row shows.
    moduleItems[i]->Init(static_cast<std::int32_t>(i) + 1);
    moduleItems[i]->OnUpgrade.Add(*this,
                                  [this](const Model::ModuleData& data, const Model::ModuleSaveData& saved,
                                         std::int32_t levels) { buyAlert->Init(data, saved, levels); });
  }
  UpdateView();
  // Set last: an earlier OnEnabled would redraw rows whose module data is still null.
  isInitialized = true;
}

// The heroes may have new artefacts, which strengthen the modules, too.
void ModuleScreenController::OnEnabled() {
  if (isInitialized) UpdateView();
}

void ModuleScreenController::UpdateView() {
  for (const auto& item : moduleItems) item->UpdateView();
  group->SetText(InCapitals("DAMAGE_ALL"));
  for (std::size_t i = 0; i < buffs.size(); ++i) {
    buffs[i]->SetText(Engine::Format(InCapitals("BUFF"), InCapitals(kPassiveKeys[i])));
  }

  const Model::TowerManager& tower = TheGame().TowerManager();
  groupNumeric->SetText(DamageText(tower.CalculateModulesTotalDamage()));
  for (std::size_t i = 0; i < buffNumerics.size(); ++i) {
    const double factor = tower.GetModuleAbilityModificator(static_cast<std::int32_t>(i) + 1, -1);
    // The factor includes the 1 of the base: 1.25 becomes (1.25 - 1) * 100 = 25, shown with a
    // percent sign.
    buffNumerics[i]->SetText(ToBigNumberFormat((factor - 1) * 100) + '%');
  }
}

void ModuleScreenController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, scrollRect, gradient, group);
  field("firstBuff", buffs[0]);
  field("secondBuff", buffs[1]);
  field("thirdBuff", buffs[2]);
  ENGINE_FIELDS(field, groupNumeric);
  field("firstBuffNumeric", buffNumerics[0]);
  field("secondBuffNumeric", buffNumerics[1]);
  field("thirdBuffNumeric", buffNumerics[2]);
  ENGINE_FIELDS(field, moduleItems, buyAlert);
}

}  // namespace Quenvale::Emberfield::UI::Tower
