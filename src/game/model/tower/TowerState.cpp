#include "game/model/tower/TowerState.h"

namespace Quenvale::Emberfield::Model {

void TapModuleSaveData::Describe(Engine::Fields& field) {
  field("id", Id);
  field("slot_id", SlotId);
  field("level", Level);
}

void TowerUnitSaveData::Describe(Engine::Fields& field) {
  field("slot_id", SlotId);
  field("id", Id);
  field("level", Level);
  field("abilities", Abilities);
  field("total_evolutions", Evolutions);
}

void ModuleSaveData::Describe(Engine::Fields& field) {
  field("id", Id);
  field("slot_id", SlotId);
  field("level", Level);
  field("abilities", Abilities);
  field("active", Active);
}

void TowerState::Describe(Engine::Fields& field) {
  field("tap_modules", TapModules);
  field("units", Units);
  field("modules", Modules);
  field("abilities", Abilities);
  field("floors", FloorsAmount);
}

}  // namespace Quenvale::Emberfield::Model
