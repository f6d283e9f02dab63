#pragma once

#include <span>

#include "scene/Geometry.h"

// Bezier curves.
namespace Quenvale::Emberfield::ECS::PositionUtilities {

float Factorial(int n);
// The weight of point `i`, counted from 0 to `n`, after the share `t` of the way.
float Polynomial(int i, int n, float t);
Engine::Vector2 CalculatePosition(std::span<const Engine::Vector2> points, float t);

}  // namespace Quenvale::Emberfield::ECS::PositionUtilities
