#pragma once

#include "game/screens/widgets/ModalScreen.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Tower {

// Leads to the prestige, once the player has come far enough.
class PrestigeItem final : public Engine::Component {
 public:
  void UpdateView();
  void OnButtonClicked();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  bool IsOpen() const;

  Engine::Ref<InputHandler> button;
  Engine::Ref<ModalScreen> prestigeScreen;
  Engine::Ref<Engine::SceneObject> locked;
  Engine::Ref<Engine::Text> lockedText;
  std::int32_t minStage = 0;
};

}  // namespace Quenvale::Emberfield::UI::Tower
