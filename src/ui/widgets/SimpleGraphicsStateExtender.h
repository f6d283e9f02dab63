#pragma once

#include <string>
#include <vector>

#include "canvas/Graphic.h"
#include "scene/Component.h"
#include "ui/widgets/AtlasImage.h"
#include "ui/widgets/ControlStates.h"
#include "ui/widgets/StateColors.h"

namespace Quenvale::GameCore::Views {

// Gives the graphics of a control a colour for each of its states, and images a picture too.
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
    ByState<std::string> spriteNames;
    AtlasImage sprites;
    void Describe(Engine::Fields& field);
  };

  std::vector<GraphicsColorState> graphicsColorStateArray;
  std::vector<GraphicsState> graphicsSpriteStateArray;
};

}  // namespace Quenvale::GameCore::Views
