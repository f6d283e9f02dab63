/*
 * Holds the widgets of one look of a module's row and names them for the engine's field
 * description. ModuleItem keeps a list of these and activates the ones whose State matches the
 * module.
 */
#pragma once

#include <cstdint>

#include "data/Names.h"
#include "game/screens/upgrades/SliderController.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Tower {

enum class ModuleStates : std::int32_t { Default = 0, Locked = 1, Unlocked = 2, Buyed = 3 };
ENGINE_NAMES(ModuleStates, Default, Locked, Unlocked, Buyed)

// One look of a module's row. Parts that this look doesn't show are null.
struct ModuleState {
  ModuleStates State{};
  Engine::Ref<Engine::SceneObject> StateObject;
  Engine::Ref<Engine::Image> Art;
  Engine::Ref<Engine::Text> Title;
  Engine::Ref<Engine::Text> LevelFirst;
  SliderController Slider;
  // ModuleItem tests this one and Button before use; a missing one is skipped.
  Engine::OptionalRef<Engine::Image> Currency;
  Engine::OptionalRef<Engine::Image> Button;
  // ModuleItem writes it for Unlocked and Buyed looks, so those need it set.
  Engine::Ref<Engine::Text> Damage;

  void Describe(Engine::Fields& field) {
    field("state", State);
    field("stateObject", StateObject);
    field("art", Art);
    field("title", Title);
    field("levelFirst", LevelFirst);
    field("slider", Slider);
    field("currency", Currency);
    field("button", Button);
    field("damage", Damage);
  }
};

}  // namespace Quenvale::Emberfield::UI::Tower
