#pragma once

#include <array>
#include <vector>

#include "game/screens/tower/BuyAlert.h"
#include "game/screens/tower/ModuleItem.h"
#include "widgets/ScrollView.h"

namespace Quenvale::Emberfield::UI::Tower {

// The page of the tower's modules: what all of them do together, and a row for each.
class ModuleScreenController final : public View {
 public:
  void Init();  // the screen calls it once

  void Describe(Engine::Fields& field) override;

 protected:
  void OnEnabled() override;
  void UpdateView() override;

 private:
  Engine::Ref<Engine::ScrollView> scrollRect;
  Engine::Ref<Engine::SceneObject> gradient;  // shown while the list has more above
  Engine::Ref<Engine::Text> group, groupNumeric;
  std::array<Engine::Ref<Engine::Text>, 3> buffs, buffNumerics;  // of the modules 1 to 3
  std::vector<Engine::Ref<ModuleItem>> moduleItems;              // in the order of their ids, from 1
  Engine::Ref<BuyAlert> buyAlert;
  bool isInitialized = false;
};

}  // namespace Quenvale::Emberfield::UI::Tower
