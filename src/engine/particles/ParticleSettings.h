#pragma once

#include <vector>

#include "data/Fields.h"
#include "pictures/SpriteHandle.h"
#include "scene/Color.h"
#include "scene/Geometry.h"

namespace Engine {

// Any number from one to the other, with both ends. In documents one number, or two.
struct NumberRange {
  float from = 0;
  float to = 0;
};
void DescribeValue(Field& field, NumberRange& range);

// How a particle system looks. Sizes are units, angles degrees, times seconds.
struct ParticleSettings {
  // Where particles start, and which way they go: from a point or out of a circle in all directions, the
  // others upwards, within the spread.
  enum class Shape { Point, Circle, Box, Cone, Line };
  struct Burst {
    float time = 0;
    NumberRange count{10, 10};
    void Describe(Fields& field);
  };

  float duration = 1;  // of a round in which it makes particles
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
  float spread = 20;     // to either side
  bool inWorld = false;  // what flies stays behind when the object moves on

  NumberRange lifetime{1, 1};
  NumberRange startSpeed{100, 100};
  NumberRange startSize{20, 20};  // the width
  NumberRange startTurn;
  NumberRange spin;                   // degrees a second
  std::vector<Color> startColors;     // a mixture of two neighbours
  std::vector<SpriteHandle> sprites;  // one of them each; none: squares
  float gravity = 0;                  // downwards, in units a second a second
  std::vector<float> sizeOverLife;    // factors, spread evenly from birth to death
  std::vector<Color> colorOverLife;   // likewise

  void Describe(Fields& field);
};
ENGINE_NAMES(ParticleSettings::Shape, Point, Circle, Box, Cone, Line)

}  // namespace Engine
