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

// How a missile flies and looks.
struct MissileViewData {
  MissileTrajectoryType trajectoryType{};
  float startingAngle = 20;
  float parabolaAngle = 0;
  SpriteReference sprite;
  Engine::Template missileTemplate;  // with a MissileController
  Engine::Template tapTemplate;      // with a TapController: the effect where it hits
  Engine::Vector3 offset;            // of the launch, from the shooter

  void Describe(Engine::Fields& field);
};

// The same for a skill that brings a hero, with the effects of his coming and going.
struct SummonViewData : MissileViewData {
  Engine::Template openController;
  Engine::Template closeController;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Emberfield::Model
