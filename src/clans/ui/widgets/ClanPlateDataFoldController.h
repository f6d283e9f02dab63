#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {

// Moves the content of a clan's plate out to the right.
class ClanPlateDataFoldController final : public Engine::Component {
 public:
  void MoveToOrigin(float origin);  // from 0, where it stands, to 1, where it is gone
  void ResetToStart();

 protected:
  void OnStart() override { start = Object().Rect().AnchoredPosition(); }

 private:
  Engine::Vector2 start;
};

}  // namespace Quenvale::Clans
