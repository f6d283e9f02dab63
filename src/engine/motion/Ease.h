#pragma once

#include <variant>
#include <vector>

#include "data/Fields.h"

namespace Engine {

// How a motion spends its time. In begins gently, Out ends gently, InOut does both.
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

// The share of the way at a share of the time, both from 0 to 1.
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

  // Before the first key and behind the last it stays as there; a curve without keys is 0.
  float At(float time) const;
  float Duration() const { return keys.empty() ? 0 : keys.back().time; }
  const std::vector<Key>& Keys() const { return keys; }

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
