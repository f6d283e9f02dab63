#pragma once

#include <vector>

#include "game/screens/amulet/AmuletPartContainer.h"
#include "game/screens/shell/UICanvas.h"
#include "game/screens/tower/CurrenciesContainer.h"
#include "game/screens/tutorial/ITutorialTarget.h"
#include "game/screens/widgets/ModalScreen.h"

namespace Quenvale::Emberfield::UI::Amulet {

// Shows the amulet: four stones, which shards light for some hours, and the centre, which burns while all
// four do.
class AmuletScreenController final : public UICanvas, public Tutorial::ITutorialTarget {
 public:
  Engine::Ref<TapHandler> GetTriggerTarget(Model::TutorialTriggerKey key) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  Engine::Ref<InputHandler> infoButton;
  Engine::Ref<ModalScreen> infoPanel;
  Engine::Ref<Tower::CurrenciesContainer> currency;
  std::vector<Engine::Ref<AmuletPartContainer>> parts;
  Engine::Ref<TapHandler> firstStone;  // for the tutorial
};

}  // namespace Quenvale::Emberfield::UI::Amulet
