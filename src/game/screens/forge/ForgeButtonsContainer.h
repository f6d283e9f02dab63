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

// The ways to pay for an attempt at the forge: tokens, or nothing from time to time; crystals; and Pro. What
// comes of it is decided at once and shown after the effect, or when the player comes back if he has left
// before. Until then nobody can pay again.
class ForgeButtonsContainer final : public BaseItem {
 public:
  void Init() override;
  bool WaitsForPlayer() const override;  // with an attempt that costs no crystals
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
  Engine::Ref<Engine::SceneObject> freeWaits;  // says so where tokens take the free attempt's place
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
