#pragma once

#include "game/screens/View.h"
#include "game/screens/forge/SpendHardConfirmPanel.h"
#include "game/screens/store/PriceView.h"
#include "game/screens/tower/CurrencyItem.h"
#include "game/screens/widgets/ModalScreen.h"

namespace Quenvale::Emberfield::Model {
struct GameData;
}

namespace Quenvale::Emberfield::UI::Tower {

// Ends the run and pays prestige points for the stages that the player has completed. For crystals, he gets
// twice as many.
class PrestigeScreen final : public View {
 public:
  double CalculatePrestigeReward() const;
  void OnTakeButtonClicked();
  void OnDoubleButtonClicked();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnEnabled() override { UpdateView(); }  // the time goes on while it is closed
  void UpdateView() override;

 private:
  void ResetStateStart(bool isDoubled);

  Engine::Ref<InputHandler> takeButton;
  Engine::Ref<InputHandler> doubleButton;
  Engine::Ref<ModalScreen> modalScreen;
  Engine::Ref<CurrencyItem> item;
  Engine::Ref<Store::PriceView> doublePrice;
  Engine::Ref<Forge::SpendHardConfirmPanel> crystalsQuestion;
  Engine::Ref<Engine::Text> ingameTime;
  Engine::Ref<Engine::Text> stage;
  Engine::Ref<Engine::Text> burning;  // how many stones of the amulet a prestige would put out
  Engine::Ref<Engine::Text> night;    // the gold that a night's absence earns now
  const Model::GameData* gameData = nullptr;
};

}  // namespace Quenvale::Emberfield::UI::Tower
