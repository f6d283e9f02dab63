#pragma once

#include <cstdint>

#include "canvas/LayoutElement.h"
#include "monetisation/games/views/BaseGameButton.h"

namespace Quenvale::GameCore::Features::Settings::Games {

// Another game as a row of a list. Its height depends on the screen's orientation.
class GameDownloadButton final : public BaseGameButton {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<Engine::SceneObject> rectTransform;
  Engine::Ref<Engine::LayoutElement> layoutElement;
  std::int32_t portraitHeight = 0;
  std::int32_t landscapeHeight = 0;
};

}  // namespace Quenvale::GameCore::Features::Settings::Games
