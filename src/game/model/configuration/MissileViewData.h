#pragma once

#include <cstdint>

#include "game/model/configuration/AssetReferences.h"
#include "scene/Geometry.h"
#include "scene/Template.h"

namespace Quenvale::Emberfield::Model {

enum class MissileTrajectoryType : std::int32_t {
  Parabola = 1,
  Direct = 2,
  LightningZigZag = 3,
  Point = 4,
  Ray = 5
};
ENGINE_NAMES(MissileTrajectoryType, Parabola, Direct, LightningZigZag, Point, Ray)

struct MissileViewData {
  MissileTrajectoryType trajectoryType{};
  float startingAngle = 20;
  float parabolaAngle = 0;
  SpriteReference sprite;
  Engine::Template missileTemplate;  // has a MissileController
  Engine::Template tapTemplate;      // the effect of the tap or skill; has a TapController
  Engine::Vector3 offset;            // moves the missile's start; for SuperStrike1, its target too

  void Describe(Engine::Fields& field);
};

// The look of a skill that summons a hero, with the effects of his arrival and departure.
struct SummonViewData : MissileViewData {
  Engine::Template openController;
  Engine::Template closeController;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Emberfield::Model
