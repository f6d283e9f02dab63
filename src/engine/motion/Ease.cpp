#include "motion/Ease.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Engine {
namespace {

constexpr float kBackStrength = 1.70158f;  // OutBack goes 10 % beyond the end
constexpr int kFlashes = 2;

// The In forms, such as InQuad; the Out and InOut forms are mirrored from them.
float In(Ease family, float share) {
  switch (family) {
    case Ease::InSine:
      return 1 - std::cos(share * std::numbers::pi_v<float> / 2);
    case Ease::InQuad:
      return share * share;
    case Ease::InCubic:
      return share * share * share;
    case Ease::InQuart:
      return std::pow(share, 4.0f);
    case Ease::InQuint:
      return std::pow(share, 5.0f);
    case Ease::InExpo:
      return share == 0 ? 0 : std::exp2(10 * (share - 1));
    case Ease::InBack:
      return share * share * ((kBackStrength + 1) * share - kBackStrength);
    default:
      return share;
  }
}

// From 0 to 1 and back, kFlashes times, at an even speed.
float FlashAt(float share) {
  const float place = share * kFlashes - std::floor(share * kFlashes);
  return share >= 1 ? 0 : 1 - std::abs(2 * place - 1);
}

float FlashEased(Ease ease, float share) {
  switch (ease) {
    case Ease::InFlash:
      return FlashAt(share) * share;
    case Ease::OutFlash:
      return FlashAt(share) * (1 - share);
    case Ease::InOutFlash:
      return FlashAt(share) * (1 - std::abs(2 * share - 1));
    default:
      return FlashAt(share);
  }
}

}  // namespace

float Eased(Ease ease, float share) {
  if (ease == Ease::Linear) return share;
  if (ease >= Ease::Flash) return FlashEased(ease, share);
  const int place = static_cast<int>(ease) - static_cast<int>(Ease::InSine);
  const auto family = static_cast<Ease>(static_cast<int>(ease) - place % 3);
  switch (place % 3) {
    case 0:
      return In(family, share);
    case 1:
      return 1 - In(family, 1 - share);
    default:
      return share < 0.5f ? In(family, 2 * share) / 2 : 1 - In(family, 2 - 2 * share) / 2;
  }
}

void Curve::Key::Describe(Fields& field) {
  ENGINE_FIELDS(field, time, value, slopeIn, slopeOut);
}

float Curve::At(float time) const {
  if (keys.empty()) return 0;
  const auto next =
      std::find_if(keys.begin(), keys.end(), [time](const Key& key) { return key.time > time; });
  if (next == keys.begin()) return keys.front().value;
  if (next == keys.end()) return keys.back().value;
  const Key& before = *(next - 1);
  const float length = next->time - before.time;
  const float t = (time - before.time) / length;
  const float t2 = t * t;
  const float t3 = t2 * t;
  return (2 * t3 - 3 * t2 + 1) * before.value + (t3 - 2 * t2 + t) * length * before.slopeOut +
         (3 * t2 - 2 * t3) * next->value + (t3 - t2) * length * next->slopeIn;
}

float Pace::At(float share) const {
  if (const Ease* ease = std::get_if<Ease>(&pace)) return Eased(*ease, share);
  const Curve& curve = std::get<Curve>(pace);
  return curve.At(share * curve.Duration());
}

void DescribeValue(Field& field, Curve& curve) {
  DescribeValue(field, curve.keys);
  if (field.IsReading() && !std::is_sorted(curve.keys.begin(), curve.keys.end(),
                                           [](const auto& a, const auto& b) { return a.time < b.time; })) {
    field.AddProblem("the keys should stand in the order of their times");
  }
}

void DescribeValue(Field& field, Pace& pace) {
  if (field.IsReading()) {
    if (field.Given().IsArray()) {
      pace.pace = Curve();
    } else {
      pace.pace = Ease::OutQuad;
    }
  }
  std::visit([&](auto& value) { DescribeValue(field, value); }, pace.pace);
}

}  // namespace Engine
