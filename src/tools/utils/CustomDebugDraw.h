#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "scene/Color.h"
#include "scene/Geometry.h"

namespace Tools {

// Lines that code draws for debugging. No editor shows them, but tests read them.
class DebugLines {
 public:
  struct Line {
    Engine::Vector3 from;
    Engine::Vector3 to;
    Engine::Color color;
  };

  void Draw(const Line& line);
  // The lines of the current frame.
  const std::vector<Line>& Lines();

 private:
  std::vector<Line> lines;
  std::int64_t frame = 0;
};

namespace CustomDebugDraw {

// Lies flat, at the height of its centre.
void DrawCircle(const Engine::Vector3& center, float radius, Engine::Color color);
// These draw nothing.
inline void DrawString(std::string_view, const Engine::Vector3&, float = 0, Engine::Color = {},
                       Engine::Color = {}) {}
inline void DrawIcon(std::string_view, const Engine::Vector3&, Engine::Vector2, float = 0) {}

}  // namespace CustomDebugDraw

}  // namespace Tools

namespace CustomEditor::Utils {
namespace CustomDebugDraw = Tools::CustomDebugDraw;
}
namespace ToolsCollection {
namespace CustomDebugDraw = Tools::CustomDebugDraw;
}
