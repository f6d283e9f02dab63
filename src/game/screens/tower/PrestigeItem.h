/*
 * Declares a row that opens the prestige screen when pressed, or shows a hint while the prestige
 * is still closed. It refreshes on creation and at each change of stage.
 */
#pragma once

#include "game/screens/upgrades/BaseItem.h"
#include "game/screens/widgets/ModalScreen.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Tower {

// Leads to the prestige, once the player has come far enough.
class PrestigeItem final : public BaseItem {
 public:
  void OnButtonClicked();
  std::string NameKey() const override { return "PRESTIGE"; }
  bool IsAdvised() const override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void UpdateView() override;

 private:
  Engine::Ref<InputHandler> button;
  Engine::Ref<ModalScreen> prestigeScreen;
  // Active just while the prestige is closed; lockedText names the stage that opens it.
  Engine::Ref<Engine::SceneObject> locked;
  Engine::Ref<Engine::Text> lockedText;
};

}  // namespace Quenvale::Emberfield::UI::Tower
