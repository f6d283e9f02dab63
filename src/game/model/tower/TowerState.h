#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "game/model/abilities/AbilitySaveData.h"

namespace Quenvale::Emberfield::Model {

// How many heroes the player can hire. Their slots begin at 0.
constexpr std::int32_t kHeroes = 8;

struct TapModuleSaveData {
  std::int32_t Id = 0;
  std::int32_t SlotId = 0;
  std::int32_t Level = 0;

  void Describe(Engine::Fields& field);
};

// The hero in one place of the tower.
struct TowerUnitSaveData {
  std::int32_t SlotId = 0;
  std::int32_t Id = 0;                  // of his present form
  std::int32_t Level = 0;               // 0: not hired
  std::int32_t Evolutions = 0;          // that were offered to him
  std::vector<std::int32_t> Abilities;  // that he learnt when he evolved

  void Describe(Engine::Fields& field);
};

struct ModuleSaveData {
  std::int32_t Id = 0;
  std::int32_t SlotId = 0;
  std::int32_t Level = 0;
  std::vector<std::int32_t> Abilities;
  bool Active = false;  // it stands on the tower in this run

  void Describe(Engine::Fields& field);
};

// The battle keeps pointers to these records, so they stay in their places.
struct TowerState {
  std::array<TapModuleSaveData, 1> TapModules;
  std::array<TowerUnitSaveData, kHeroes + 1> Units;  // the last one is summoned by a skill
  std::array<ModuleSaveData, 3> Modules;
  std::array<AbilitySaveData, 6> Abilities;
  std::int32_t FloorsAmount = 1;
  // The forms that the player has chosen in all runs, in the order of their latest choice.
  std::vector<std::int32_t> ChosenForms;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Emberfield::Model
