#pragma once

#include <functional>
#include <memory>
#include <string>

#include "scene/Geometry.h"

namespace Engine {

class Painter;

// The phone screen on which the game is played. The options give its size; a window shows it larger or
// smaller. Pixels count from the lower left corner.
class Screen {
 public:
  Screen();
  ~Screen();

  int Width() const;
  int Height() const;
  // The size in which the window shows this screen, in pixels of the display.
  Vector2 DrawnSize() const;
  Vector2 Size() const { return {static_cast<float>(Width()), static_cast<float>(Height())}; }

  // Draws the frame: the world, then the canvases. Without a window, only Save draws.
  void Draw();
  // Writes the screen as it is now as a PNG; throws if the file can't be written.
  void Save(const std::string& file);

  // The system that draws, such as "opengl" or "software", and its version.
  std::string GraphicsType() const;
  std::string GraphicsVersion() const;

  // Turns a point of the window, y downwards, into one of this screen.
  Vector2 FromWindow(Vector2 point) const;

 private:
  struct Window;
  std::unique_ptr<Window> window;
};

}  // namespace Engine
