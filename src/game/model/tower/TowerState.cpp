#include "game/model/tower/TowerState.h"

namespace Quenvale::Emberfield::Model {

void TapModuleSaveData::Describe(Engine::Fields& field) {
  field("id", Id);
  field("slot_id", SlotId);
  field("level", Level, SaveHelper::kCount);
}

void TowerUnitSaveData::Describe(Engine::Fields& field) {
  field("slot_id", SlotId);
  field("id", Id);
  field("level", Level, SaveHelper::kCount);
  field("abilities", Abilities);
  field("total_evolutions", Evolutions, SaveHelper::kCount);
}

void ModuleSaveData::Describe(Engine::Fields& field) {
  field("id", Id);
  field("slot_id", SlotId);
  field("level", Level, SaveHelper::kCount);
  field("abilities", Abilities);
  field("active", Active);
}

void TowerState::Describe(Engine::Fields& field) {
  field("tap_modules", TapModules);
  field("units", Units);
  field("modules", Modules);
  field("abilities", Abilities);
  field("floors", FloorsAmount, Engine::Between(1, 4));
  field("chosen_forms", ChosenForms);
}

}  // namespace Quenvale::Emberfield::Model
