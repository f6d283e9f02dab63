#pragma once

#include <optional>

#include "game/model/artefacts/ArtefactsManager.h"
#include "game/screens/forge/ForgeEffect.h"
#include "game/screens/forge/ForgeFailurePanel.h"
#include "game/screens/forge/ForgeSuccessPanel.h"
#include "game/screens/forge/SpendHardConfirmPanel.h"
#include "game/screens/store/PriceView.h"
#include "game/screens/upgrades/BaseItem.h"
#include "game/screens/widgets/ModalScreen.h"
#include "game/screens/widgets/TimerContainer.h"

namespace Quenvale::Emberfield::Model {
struct GameData;
}

namespace Quenvale::Emberfield::UI::Forge {

// The buttons that start an attempt at the forge. The result is decided at once, but shown after the effect,
// or when the player opens the screen again. No other attempt can start during the effect.
class ForgeButtonsContainer final : public BaseItem {
 public:
  void Init() override;
  bool WaitsForPlayer() const override;  // true if an attempt costs no crystals now
  const Engine::Ref<InputHandler>& FreeForgeButton() const { return freeForgeButton; }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnEnabled() override;
  void UpdateView() override;

 private:
  void ShowChances();
  void UpdateTimers();
  void OnForgeButtonClicked();
  void OnFreeForgeButtonClicked();
  void OnHardForgeButtonClicked();
  void OnProForgeButtonClicked();
  void ForgeArtefact(Model::Artefacts::ArtefactSource source);
  void ShowResult();

  Engine::Ref<InputHandler> forgeButton;
  Engine::Ref<InputHandler> freeForgeButton;
  Engine::Ref<InputHandler> hardForgeButton;
  Engine::Ref<InputHandler> proForgeButton;
  Engine::Ref<Store::PriceView> forgePrice;
  Engine::Ref<Store::PriceView> forgeHardPrice;
  Engine::Ref<Engine::Text> tokenChance;  // to make an artefact
  Engine::Ref<Engine::Text> hardChance;
  Engine::Ref<Engine::Text> freeChance;
  Engine::SpriteHandle attemptPicture;
  Engine::Ref<Utils::TimerContainer> freeTimerContainer;
  Engine::Ref<Engine::SceneObject> freeWaits;  // says that tokens have to be used first
  Engine::Ref<Utils::TimerContainer> proTimerContainer;
  Engine::Ref<ForgeEffect> forgeEffect;
  Engine::Ref<ForgeSuccessPanel> forgeSuccessPanel;
  Engine::Ref<ForgeFailurePanel> forgeFailurePanel;
  Engine::Ref<SpendHardConfirmPanel> spendHardConfirmPanel;
  Engine::Ref<ModalScreen> proInfoPanel;

  const Model::GameData* data = nullptr;
  Model::Artefacts::ArtefactsManager* artefactsManager = nullptr;
  std::optional<Model::Artefacts::ForgeResult> result;  // until the player has seen it
};

}  // namespace Quenvale::Emberfield::UI::Forge
