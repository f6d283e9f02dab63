#pragma once

#include <span>

#include "scene/Geometry.h"

// Curves that begin at their first point, end at their last, and are drawn towards those between.
namespace Quenvale::Emberfield::ECS::PositionUtilities {

float Factorial(int n);
// The weight of point i of 0 to n at the share t of the way.
float Polynomial(int i, int n, float t);
Engine::Vector2 CalculatePosition(std::span<const Engine::Vector2> points, float t);

}  // namespace Quenvale::Emberfield::ECS::PositionUtilities
