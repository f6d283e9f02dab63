#pragma once

#include <vector>

#include "pictures/WorldGraphic.h"
#include "scene/Geometry.h"
#include "scene/Ref.h"

namespace Engine {

class Camera;
class Painter;

// Everything that cameras show.
class WorldGraphics {
 public:
  void Draw(Painter& painter);
  // The topmost graphic that takes a press at this screen point.
  Ref<WorldGraphic> FindHit(Vector2 screenPoint);
  Ref<Camera> MainCamera() const;

 private:
  friend class Camera;
  friend class WorldGraphic;

  void Enter(WorldGraphic& graphic) { graphics.push_back(&graphic); }
  void Leave(WorldGraphic& graphic) { std::erase(graphics, &graphic); }
  void Enter(Camera& camera) { cameras.push_back(&camera); }
  void Leave(Camera& camera) { std::erase(cameras, &camera); }

  struct Visible {
    SortingLayer layer;
    int order;
    float depth;
    std::uint64_t treeOrder;
    WorldGraphic* graphic;
  };
  void ListVisible();

  std::vector<WorldGraphic*> graphics;
  std::vector<Camera*> cameras;
  // ListVisible fills both lists before each use, from back to front.
  std::vector<Visible> visible;
  std::vector<Camera*> visibleCameras;
};

}  // namespace Engine
