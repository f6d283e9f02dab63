#pragma once

#include <variant>
#include <vector>

#include "data/Fields.h"

namespace Engine {

// How the speed of a motion changes. In begins gently, Out ends gently, InOut does both.
enum class Ease {
  Linear,
  InSine,
  OutSine,
  InOutSine,
  InQuad,
  OutQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InQuart,
  OutQuart,
  InOutQuart,
  InQuint,
  OutQuint,
  InOutQuint,
  InExpo,
  OutExpo,
  InOutExpo,
  InBack,  // first a little the other way
  OutBack,
  InOutBack,
  Flash,  // there and back, twice
  InFlash,
  OutFlash,
  InOutFlash,
};
ENGINE_NAMES(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic,
             InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo,
             InOutExpo, InBack, OutBack, InOutBack, Flash, InFlash, OutFlash, InOutFlash)

// How far the motion is at this share of its time. 0 is the start, 1 the goal.
float Eased(Ease ease, float share);

// A curve that a designer draws: keys in the order of their times, joined smoothly by their slopes.
class Curve {
 public:
  struct Key {
    float time = 0;
    float value = 0;
    float slopeIn = 0;
    float slopeOut = 0;
    void Describe(Fields& field);
  };

  Curve() = default;
  explicit Curve(std::vector<Key> keys) : keys(std::move(keys)) {}

  // Constant before the first and after the last key; 0 without keys.
  float At(float time) const;
  float Duration() const { return keys.empty() ? 0 : keys.back().time; }

 private:
  friend void DescribeValue(Field& field, Curve& curve);
  std::vector<Key> keys;
};

// An ease or a curve; documents give the ease's name or the list of keys.
class Pace {
 public:
  Pace(Ease ease = Ease::OutQuad) : pace(ease) {}
  Pace(Curve curve) : pace(std::move(curve)) {}
  float At(float share) const;

 private:
  friend void DescribeValue(Field& field, Pace& pace);
  std::variant<Ease, Curve> pace;
};

}  // namespace Engine
