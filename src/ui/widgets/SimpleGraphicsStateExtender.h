#pragma once

#include <memory>
#include <string>
#include <vector>

#include "canvas/Graphic.h"
#include "frame/Task.h"
#include "navigation/fitting/atlases/Atlas.h"
#include "scene/Component.h"
#include "ui/widgets/ControlStates.h"
#include "ui/widgets/StateColors.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Views {

// Gives any number of graphics a colour, and of images a picture, for each state of the control that they
// make up.
class SimpleGraphicsStateExtender final : public Engine::Component, public ControlStates {
 public:
  bool IsDisabled() const { return HasFlag(State::Disabled); }
  void SetIsDisabled(bool value) { SetFlag(State::Disabled, value); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void ShowState(State state) override;

 private:
  struct GraphicsColorState {
    Engine::Ref<Engine::Graphic> graphic;
    ByState<Engine::Color> colors = StateColors();
    void Describe(Engine::Fields& field);
  };
  struct GraphicsState {
    Engine::Ref<Engine::Image> image;
    ByState<std::string> spriteNames;  // in the atlas "core"; without one the image has its own picture
    void Describe(Engine::Fields& field);
  };

  Engine::Task<> ShowSprites(State state);

  std::vector<GraphicsColorState> graphicsColorStateArray;
  std::vector<GraphicsState> graphicsSpriteStateArray;
  std::vector<Engine::SpriteHandle> defaultSprites;  // the images' own pictures, in the same order
  std::shared_ptr<Resolutor::Atlas> atlas;
  int latestRequest = 0;  // pictures of earlier ones that arrive late are not shown
};

}  // namespace Quenvale::GameCore::Views
