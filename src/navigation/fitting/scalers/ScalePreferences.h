#pragma once

#include "scene/Component.h"
#include "scene/Geometry.h"

namespace Quenvale::GameCore::Scaling {

// Decides by the shape of the screen whether canvases and cameras follow its width or its height.
class ScalePreferences final : public Engine::Component {
 public:
  // One value for the whole game: 0 follows the width, 1 the height.
  static float MatchWidthOrHeight();
  static void SetMatchWidthOrHeight(float match);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  float switchRatio = 0.56f;   // of height to width
  bool simpleCompare = false;  // takes the ratio from `pref` instead
  Engine::Vector2 pref;
  float lessMatchValue = 0;  // despite its name, for screens with a greater ratio
  float greaterMatchValue = 1;
};

}  // namespace Quenvale::GameCore::Scaling
