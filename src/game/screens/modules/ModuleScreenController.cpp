/*
 * Fills the modules screen with the total damage, three passive bonuses and the rows of modules.
 * Init sets the fixed texts once, starts the rows and subscribes to the tower, the relics and the
 * amulet. Those events all lead to UpdateValues, which works out the numbers afresh instead of
 * adjusting them. When a row raises OnUpgrade, its data goes on to the one buyAlert that the rows
 * share.
 */
#include "game/screens/modules/ModuleScreenController.h"

#include "core/host/QVGC.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/relics/RelicsManager.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/shell/GameOnScreen.h"
#include "game/screens/upgrades/DamageText.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

using GameCore::Features::Localization::Modificator;
using Model::FormatExtensions::ToBigNumberFormat;

const Engine::ComponentType<ModuleScreenController> type;

constexpr float kTop = 0.95f;
// Entry i names the bonus in buffs[i], and UpdateValues takes the number from module i + 1. The
// order therefore has to follow the module ids, and buffs must not be longer than this list.
constexpr std::array kPassiveKeys{"DRAGON_HEAD_PASSIVE", "MACHINE_GUN_PASSIVE", "MAGICK_BALL_PASSIVE"};

}  // namespace

void ModuleScreenController::Init() {
  gameMediator = &GameOnScreen();
  const auto& localization =
      GameCore::QVGC::Features()->GetFeature<GameCore::Features::Localization::LocalizationFeature>();

  gradient->SetActive(false);
  scrollRect->ValueChanged.Add(*this,
                               [this](Engine::Vector2 position) { gradient->SetActive(position.y < kTop); });

  // Accepts whatever arguments an event carries, so one handler fits them all.
  const auto update = [this](auto&&...) { UpdateValues(); };
  gameMediator->TowerManager().ModuleUpgraded.Add(*this, update);
  gameMediator->TowerManager().UnitUpgraded.Add(*this, update);
  gameMediator->TowerManager().UpdateModificator.Add(*this, update);
  gameMediator->RelicsManager().RelicUpgraded.Add(*this, update);
  gameMediator->AmuletManager().OnAmuletPartActivated.Add(*this, update);
  gameMediator->AmuletManager().OnAmuletPartDeactivated.Add(*this, update);

  group->SetText(localization.Get("DAMAGE_ALL", Modificator::ToUpper));
  for (std::size_t i = 0; i < buffs.size(); ++i) {
    buffs[i]->SetText(Engine::Format(localization.Get("BUFF", Modificator::ToUpper),
                                     localization.Get(kPassiveKeys[i], Modificator::ToUpper)));
  }
  for (std::size_t i = 0; i < moduleItems.size(); ++i) {
    // Ids start at 1: the row at index 0 shows module 1, so the order of moduleItems matters.
    moduleItems[i]->Init(static_cast<std::int32_t>(i) + 1);
    moduleItems[i]->OnUpgrade.Add(*this, [this](const Model::ModuleData& data,
                                                const Model::ModuleSaveData& saved, std::int32_t levels) {
      // Filled before it is switched on, so the dialog does not appear with the data of an earlier
      // opening.
      buyAlert->Init(data, saved, levels);
      buyAlert->Object().SetActive(true);
    });
  }
  UpdateValues();
}

// A new module deals damage once it stands on the tower, and nobody tells of that.
void ModuleScreenController::OnEnabled() {
  // The screen may be enabled before Init has set gameMediator; Init then makes the first update
  // itself.
  if (gameMediator) UpdateValues();
}

void ModuleScreenController::UpdateValues() {
  const Model::TowerManager& tower = gameMediator->TowerManager();
  groupNumeric->SetText(DamageText(*gameMediator, tower.CalculateModulesTotalDamage()));
  for (std::size_t i = 0; i < buffNumerics.size(); ++i) {
    // A factor of 1 means no bonus and gives 0; a factor of 1.25 gives (1.25 - 1) * 100 = 25
    // percent.
    const double factor = tower.GetModuleAbilityModificator(static_cast<std::int32_t>(i) + 1, -1);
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
