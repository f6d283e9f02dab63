#pragma once

#include "game/screens/relics/RelicUpgrade.h"

namespace Quenvale::Emberfield::UI::Relics {

// Shows what a relic does now and what it would do one level higher, and sells that level.
class RelicInfoPanel final : public RelicUpgrade {
 public:
  void Show(std::int32_t id);

  void Describe(Engine::Fields& field) override;

 protected:
  void UpdateDescription() override;

 private:
  Engine::Ref<Engine::SceneObject> buttons;
  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Text> bonus;  // to all damage
  Engine::Ref<Engine::Text> specialModificator;
  Engine::Ref<Engine::Text> specialBonus;
  Engine::Ref<Engine::Text> level;
};

}  // namespace Quenvale::Emberfield::UI::Relics
