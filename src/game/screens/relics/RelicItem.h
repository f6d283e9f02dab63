#pragma once

#include "game/screens/relics/RelicInfoPanel.h"

namespace Quenvale::Emberfield::UI::Relics {

// The place of one relic: empty until the player has found it.
class RelicItem final : public RelicUpgrade {
 public:
  using RelicUpgrade::Init;
  void Init(std::int32_t id, RelicInfoPanel& relicInfoPanel);
  bool IsFound() const { return Level() > 0; }
  bool IsNew() const override { return false; }  // or the list would scroll to an empty row
  bool WaitsForPlayer() const override { return IsFound() && AbleToBuy(); }

  void Describe(Engine::Fields& field) override;

 protected:
  void UpdateDescription() override;

 private:
  Engine::Ref<InputHandler> infoButton;
  Engine::Ref<Engine::SceneObject> content;
  Engine::Ref<Engine::SceneObject> empty;
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::Text> level;
  Engine::Ref<Engine::Text> damage;  // the relic's bonus to all damage
  Engine::Ref<Engine::Text> bonus;
  Engine::Ref<Engine::Text> effect;  // the name of the special bonus
};

}  // namespace Quenvale::Emberfield::UI::Relics
