#pragma once

#include <cmath>
#include <numbers>

#include "data/Fields.h"

namespace Engine {

struct Vector2 {
  float x = 0;
  float y = 0;

  friend Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
  friend Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
  friend Vector2 operator*(Vector2 a, float factor) { return {a.x * factor, a.y * factor}; }
  friend Vector2 operator*(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
  friend Vector2 operator/(Vector2 a, float divisor) { return {a.x / divisor, a.y / divisor}; }
  Vector2& operator+=(Vector2 other) { return *this = *this + other; }
  Vector2& operator-=(Vector2 other) { return *this = *this - other; }
  bool operator==(const Vector2&) const = default;

  float Length() const { return std::hypot(x, y); }
};

// In a position, z is the depth: between WorldGraphics of equal sorting order, the smaller z is in front.
struct Vector3 {
  float x = 0;
  float y = 0;
  float z = 0;

  Vector3() = default;
  Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  Vector3(Vector2 flat, float z = 0) : x(flat.x), y(flat.y), z(z) {}

  Vector2 Flat() const { return {x, y}; }
  friend Vector3 operator+(Vector3 a, Vector3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
  friend Vector3 operator-(Vector3 a, Vector3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
  friend Vector3 operator*(Vector3 a, float factor) { return {a.x * factor, a.y * factor, a.z * factor}; }
  Vector3& operator+=(Vector3 other) { return *this = *this + other; }
  Vector3& operator-=(Vector3 other) { return *this = *this - other; }
  bool operator==(const Vector3&) const = default;

  float Length() const { return std::sqrt(x * x + y * y + z * z); }
};

inline Vector2 Lerp(Vector2 a, Vector2 b, float share) {
  return a + (b - a) * share;
}
inline Vector3 Lerp(Vector3 a, Vector3 b, float share) {
  return a + (b - a) * share;
}
inline float Lerp(float a, float b, float share) {
  return a + (b - a) * share;
}

// An upright rectangle, y upwards.
struct Rectangle {
  Vector2 min;
  Vector2 max;

  static Rectangle At(Vector2 corner, Vector2 size) { return {corner, corner + size}; }
  Vector2 Size() const { return max - min; }
  Vector2 Center() const { return (min + max) * 0.5f; }
  float Width() const { return max.x - min.x; }
  float Height() const { return max.y - min.y; }
  bool IsEmpty() const { return max.x <= min.x || max.y <= min.y; }
  // The lower and left edges belong to it, the upper and right edges don't.
  bool Contains(Vector2 point) const {
    return point.x >= min.x && point.y >= min.y && point.x < max.x && point.y < max.y;
  }
  Rectangle Common(const Rectangle& other) const {
    return {{std::fmax(min.x, other.min.x), std::fmax(min.y, other.min.y)},
            {std::fmin(max.x, other.max.x), std::fmin(max.y, other.max.y)}};
  }
  Rectangle Around(const Rectangle& other) const {
    return {{std::fmin(min.x, other.min.x), std::fmin(min.y, other.min.y)},
            {std::fmax(max.x, other.max.x), std::fmax(max.y, other.max.y)}};
  }
  bool operator==(const Rectangle&) const = default;
};

// Converts points of an object to points of its parent, or of the world.
struct Placement {
  Vector2 right{1, 0};  // what one unit to the right becomes
  Vector2 up{0, 1};
  Vector2 origin;

  Vector2 Apply(Vector2 point) const { return right * point.x + up * point.y + origin; }
  Vector2 ApplyToDirection(Vector2 way) const { return right * way.x + up * way.y; }
  Placement operator*(const Placement& inner) const {
    return {ApplyToDirection(inner.right), ApplyToDirection(inner.up), Apply(inner.origin)};
  }
  // With a scale of 0 there is no inverse: every point then becomes 0, 0.
  Placement Inverse() const {
    const float area = right.x * up.y - right.y * up.x;
    if (area == 0) return {{0, 0}, {0, 0}, {0, 0}};
    const Vector2 inverseRight{up.y / area, -right.y / area};
    const Vector2 inverseUp{-up.x / area, right.x / area};
    const Placement turned{inverseRight, inverseUp, {}};
    return {inverseRight, inverseUp, turned.ApplyToDirection(origin) * -1};
  }
  bool IsUpright() const { return right.y == 0 && up.x == 0; }
};

inline float ToRadians(float degrees) {
  return degrees * std::numbers::pi_v<float> / 180;
}
inline float ToDegrees(float radians) {
  return radians * 180 / std::numbers::pi_v<float>;
}

// In documents: [x, y], [x, y, z] and [left, bottom, width, height].
void DescribeValue(Field& field, Vector2& value);
void DescribeValue(Field& field, Vector3& value);
void DescribeValue(Field& field, Rectangle& value);

}  // namespace Engine
