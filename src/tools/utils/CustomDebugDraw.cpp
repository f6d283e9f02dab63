#include "tools/utils/CustomDebugDraw.h"

#include <cmath>
#include <numbers>
#include <utility>

#include "application/Application.h"
#include "frame/Clock.h"

namespace Tools {

void DebugLines::Draw(const Line& line) {
  Lines();
  lines.push_back(line);
}

const std::vector<DebugLines::Line>& DebugLines::Lines() {
  const std::int64_t now = Engine::The<Engine::Clock>().FrameCount();
  if (std::exchange(frame, now) != now) lines.clear();
  return lines;
}

void CustomDebugDraw::DrawCircle(const Engine::Vector3& center, float radius, Engine::Color color) {
  constexpr float kStep = 0.1f;
  auto& debugLines = Engine::The<DebugLines>();
  const Engine::Vector3 start = center + Engine::Vector3(radius, 0);
  Engine::Vector3 last = start;
  for (float angle = kStep; angle < 2 * std::numbers::pi_v<float>; angle += kStep) {
    const Engine::Vector3 next = center + Engine::Vector3(std::cos(angle), 0, std::sin(angle)) * radius;
    debugLines.Draw({last, next, color});
    last = next;
  }
  debugLines.Draw({last, start, color});
}

}  // namespace Tools
