#pragma once

#include <vector>

#include "data/Fields.h"
#include "pictures/SpriteHandle.h"
#include "scene/Color.h"
#include "scene/Geometry.h"

namespace Engine {

// A random number from `from` to `to`. Documents give one number, or a list of both ends.
struct NumberRange {
  float from = 0;
  float to = 0;
};
void DescribeValue(Field& field, NumberRange& range);

// How a particle system looks. Sizes are units, angles degrees, times seconds.
struct ParticleSettings {
  // Where particles start; a Cone starts at a single point. From a Point they fly in all directions, from a
  // Circle away from its centre, from other shapes upwards, within `spread`.
  enum class Shape { Point, Circle, Box, Cone, Line };
  struct Burst {
    float time = 0;
    NumberRange count{10, 10};
    void Describe(Fields& field);
  };

  float duration = 1;  // of one round, in which particles are made
  bool loops = false;
  float delay = 0;  // before the first round
  float simulationSpeed = 1;
  bool realTime = false;
  bool playsAtOnce = false;  // whenever its object becomes active
  int most = 500;            // particles at the same time

  float rate = 0;  // particles a second
  std::vector<Burst> bursts;
  Shape shape = Shape::Point;
  Vector2 extent;        // a circle has the radius x, a line the length x
  float spread = 20;     // to either side of straight up
  bool inWorld = false;  // particles don't follow the object

  NumberRange lifetime{1, 1};
  NumberRange startSpeed{100, 100};
  NumberRange startSize{20, 20};  // the width
  NumberRange startTurn;
  NumberRange spin;                   // degrees a second
  std::vector<Color> startColors;     // each particle gets a random colour of this gradient
  std::vector<SpriteHandle> sprites;  // a random one for each particle; if empty, squares
  float gravity = 0;                  // downwards, in units a second a second
  std::vector<float> sizeOverLife;    // factors, spread evenly over a particle's life
  std::vector<Color> colorOverLife;   // factors, spread in the same way

  void Describe(Fields& field);
};
ENGINE_NAMES(ParticleSettings::Shape, Point, Circle, Box, Cone, Line)

}  // namespace Engine
