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
  field("time", time);
  field("count", count);
}

void ParticleSettings::Describe(Fields& field) {
  field("duration", duration);
  field("loops", loops);
  field("delay", delay);
  field("simulationSpeed", simulationSpeed);
  field("realTime", realTime);
  field("playsAtOnce", playsAtOnce);
  field("most", most);
  field("rate", rate);
  field("bursts", bursts);
  field("shape", shape);
  field("extent", extent);
  field("spread", spread);
  field("inWorld", inWorld);
  field("lifetime", lifetime);
  field("startSpeed", startSpeed);
  field("startSize", startSize);
  field("startTurn", startTurn);
  field("spin", spin);
  field("startColors", startColors);
  field("sprites", sprites);
  field("gravity", gravity);
  field("sizeOverLife", sizeOverLife);
  field("colorOverLife", colorOverLife);
}

}  // namespace Engine
