/*
 * Computes a point on a Bezier curve as the sum of its control points, each weighted by its
 * Bernstein polynomial.
 */
#include "game/battle/missiles/PositionUtilities.h"

#include <cmath>

namespace Quenvale::Emberfield::ECS::PositionUtilities {

float Factorial(int n) {
  // A 32-bit int holds at most 12!, so a curve may have up to 13 points.
  int product = 1;
  for (int i = 2; i <= n; ++i) product *= i;
  return static_cast<float>(product);
}

float Polynomial(int i, int n, float t) {
  const float choices = Factorial(n) / (Factorial(i) * Factorial(n - i));
  return choices * std::pow(t, static_cast<float>(i)) * std::pow(1 - t, static_cast<float>(n - i));
}

Engine::Vector2 CalculatePosition(std::span<const Engine::Vector2> points, float t) {
  const int last = static_cast<int>(points.size()) - 1;
  Engine::Vector2 position;
  for (int i = 0; i <= last; ++i) position += points[i] * Polynomial(i, last, t);
  return position;
}

}  // namespace Quenvale::Emberfield::ECS::PositionUtilities
