#include "particles/ParticleSettings.h"

namespace Engine {

void DescribeValue(Field& field, NumberRange& range) {
  if (field.IsReading() && field.Given().IsNumber()) {
    DescribeValue(field, range.from);
    range.to = range.from;
    return;
  }
  std::array<float, 2> ends{range.from, range.to};
  DescribeValue(field, ends);
  range = {ends[0], ends[1]};
}

void ParticleSettings::Burst::Describe(Fields& field) {
  ENGINE_FIELDS(field, time, count);
}

void ParticleSettings::Describe(Fields& field) {
  ENGINE_FIELDS(field, duration, loops, delay, simulationSpeed, realTime, playsAtOnce, most, rate, bursts,
                shape, extent, spread, inWorld, lifetime, startSpeed, startSize, startTurn, spin, startColors,
                sprites, gravity, sizeOverLife, colorOverLife);
}

}  // namespace Engine
