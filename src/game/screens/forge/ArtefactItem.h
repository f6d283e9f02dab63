#pragma once

#include "game/screens/forge/ArtefactInfoPanel.h"

namespace Quenvale::Emberfield::UI::Forge {

// The place of one artefact in its hero's row.
class ArtefactItem final : public Engine::Component {
 public:
  void Init(std::int32_t unitSlotId, ArtefactInfoPanel& infoPanel);
  void UpdateView();
  bool CanUpgrade() const;

  void Describe(Engine::Fields& field) override;

 private:
  std::int32_t slotId = 0;
  Engine::Ref<InputHandler> button;
  Engine::Ref<Engine::Image> bg;
  Engine::SpriteHandle slotBg;
  Engine::SpriteHandle emptySlotBg;
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::SceneObject> owned;  // the bar and the level
  Engine::Ref<Engine::Text> level;
  SliderController amount;
  Engine::Ref<Engine::SceneObject> fullSlider;
  std::int32_t unit = 0;
};

}  // namespace Quenvale::Emberfield::UI::Forge
