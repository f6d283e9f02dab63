#include "game/model/tower/TowerState.h"

namespace Quenvale::Emberfield::Model {
namespace {

// Forms count from the first evolution. Older versions would refuse a save with a third form as damaged and
// start a new game. So a hero in a third form is saved in the second one whose id is 16 less. His three
// abilities tell the difference.
constexpr std::int32_t kForms = 16;  // second forms, and as many third ones
constexpr std::int32_t kFirstSecondForm = 25;
constexpr std::int32_t kFirstThirdForm = 41;
constexpr std::size_t kAbilitiesOfThirdForm = 3;

bool IsOneOf(std::int32_t firstForm, std::int32_t id) {
  return id >= firstForm && id < firstForm + kForms;
}

}  // namespace

void TapModuleSaveData::Describe(Engine::Fields& field) {
  field("id", Id);
  field("slot_id", SlotId);
  field("level", Level, SaveHelper::kCount);
}

void TowerUnitSaveData::Describe(Engine::Fields& field) {
  field("slot_id", SlotId);
  const auto hasAll = [this] { return Abilities.size() == kAbilitiesOfThirdForm; };
  std::int32_t saved = hasAll() && IsOneOf(kFirstThirdForm, Id) ? Id - kForms : Id;
  field("id", saved);
  field("level", Level, SaveHelper::kCount);
  field("abilities", Abilities);
  field("total_evolutions", Evolutions, SaveHelper::kCount);
  if (field.IsReading()) Id = hasAll() && IsOneOf(kFirstSecondForm, saved) ? saved + kForms : saved;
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
