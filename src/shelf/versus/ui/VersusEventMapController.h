#pragma once

#include <cstdint>
#include <vector>

#include "shelf/versus/ui/VersusEventPointController.h"

namespace Quenvale::Clans {

struct VersusEventMapPoint {
  std::int32_t id = 0;  // of the game's IVersusEventMapPoint
  Engine::Ref<VersusEventPointController> controller;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, id, controller); }
};

// The map with its points. The player can scroll the content, but not beyond restrictRect.
class VersusEventMapController final : public Engine::Component {
 public:
  Engine::RectTransform& Content() const { return content->Rect(); }
  Engine::RectTransform& RestrictRect() const { return restrictRect->Rect(); }
  const std::vector<VersusEventMapPoint>& MapPoints() const { return mapPoints; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, mapPoints, content, restrictRect); }

 private:
  std::vector<VersusEventMapPoint> mapPoints;
  Engine::Ref<Engine::SceneObject> content;
  Engine::Ref<Engine::SceneObject> restrictRect;
};

}  // namespace Quenvale::Clans
