#pragma once

#include "game/input/InputHandler.h"
#include "game/model/amulet/AmuletState.h"
#include "game/screens/View.h"
#include "game/screens/store/PriceView.h"
#include "widgets/Slider.h"

namespace Quenvale::Emberfield::UI::Amulet {

// Shows one part of the amulet: its level, its bonus, and the button that lights it.
class AmuletPartContainer final : public View {
 public:
  void Init();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnEnabled() override;
  void UpdateView() override;

 private:
  void ShowLight(bool isActive);
  void ShowGain(bool isActive);
  void OnActivateButtonClicked();

  Model::AmuletPartType type{};
  // Null for the centre, which can't be lit by itself.
  Engine::OptionalRef<InputHandler> activateButton;
  Engine::OptionalRef<Store::PriceView> activatePrice;

  Engine::Ref<Engine::Text> level;
  Engine::Ref<Engine::Slider> progressSlider;  // to the next level
  Engine::Ref<Engine::Text> value;
  // The real gain in damage. Shown before the part is lit, if other bonuses make it less than half `value`.
  Engine::OptionalRef<Engine::Text> inAll;
  // Shown while the part burns. The centre has no tube.
  Engine::Ref<Engine::SceneObject> activeGlow;
  Engine::OptionalRef<Engine::SceneObject> activeTube;
  Engine::Ref<Engine::SceneObject> activePart;
};

}  // namespace Quenvale::Emberfield::UI::Amulet
