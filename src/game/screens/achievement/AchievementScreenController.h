#pragma once

#include <vector>

#include "game/screens/achievement/AchievementItem.h"
#include "game/screens/shell/UICanvas.h"
#include "game/screens/tower/CurrenciesContainer.h"
#include "widgets/ScrollView.h"

namespace Quenvale::Emberfield::UI::Achievement {

class AchievementScreenController final : public UICanvas {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  void ArrangeItems();

  Engine::Ref<Engine::ScrollView> scrollRect;
  Engine::Ref<Engine::SceneObject> gradient;  // shown while the list has more above
  Engine::Ref<Engine::SceneObject> parrent;   // of the list
  Engine::Template item;
  Engine::Ref<Engine::SceneObject> space;  // below the last achievement
  Engine::Ref<Tower::CurrenciesContainer> purse;
  Engine::Ref<GameCore::DropItems::DropItemReceiver> receiver;  // at the purse's crystals
  std::vector<Engine::Ref<AchievementItem>> items;
};

}  // namespace Quenvale::Emberfield::UI::Achievement
