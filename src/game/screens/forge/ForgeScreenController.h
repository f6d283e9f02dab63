#pragma once

#include <vector>

#include "game/screens/forge/ForgeButtonsContainer.h"
#include "game/screens/forge/ForgeHeroItem.h"
#include "game/screens/shell/UICanvas.h"
#include "game/screens/tower/CurrenciesContainer.h"
#include "game/screens/tutorial/ITutorialTarget.h"

namespace Quenvale::Emberfield::UI::Forge {

// Shows the forge, and below it the heroes with their artefacts.
class ForgeScreenController final : public UICanvas, public Tutorial::ITutorialTarget {
 public:
  Engine::Ref<TapHandler> GetTriggerTarget(Model::TutorialTriggerKey key) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  Engine::Ref<ForgeButtonsContainer> buttonsContainer;
  Engine::Ref<ForgeEffect> forgeEffect;
  std::vector<Engine::Ref<ForgeHeroItem>> heroItems;
  Engine::Ref<ArtefactInfoPanel> artefactInfoPanel;
  Engine::Ref<Tower::CurrenciesContainer> currency;
};

}  // namespace Quenvale::Emberfield::UI::Forge
