#pragma once

#include <functional>
#include <memory>
#include <string>

#include "scene/Geometry.h"

namespace Engine {

class Painter;

// The phone screen on which the game is played: always of the size that the options give, drawn into whatever
// window there is, or into none. Pixels count from the lower left corner.
class Screen {
 public:
  Screen();
  ~Screen();

  int Width() const;
  int Height() const;
  // How many pixels of the window it really takes up.
  Vector2 DrawnSize() const;
  Vector2 Size() const { return {static_cast<float>(Width()), static_cast<float>(Height())}; }

  // Draws the frame: the world, then the canvases. Without a window nothing is drawn until a picture is asked
  // for.
  void Draw();
  // Writes the screen as it is now as a PNG; throws if the file can't be written.
  void Save(const std::string& file);

  // What draws: "opengl" or "software" and the like, and its version as it names itself.
  std::string GraphicsType() const;
  std::string GraphicsVersion() const;

  // From the window's points, y downwards, to the screen's.
  Vector2 FromWindow(Vector2 point) const;

 private:
  struct Window;
  std::unique_ptr<Window> window;
};

}  // namespace Engine
