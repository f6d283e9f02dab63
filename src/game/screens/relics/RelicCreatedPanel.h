#pragma once

#include "game/model/configuration/RelicsConfig.h"
#include "game/screens/View.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Relics {

// Shows the relic that the player has just found.
class RelicCreatedPanel final : public View {
 public:
  void Show(const Model::RelicData& found);

  void Describe(Engine::Fields& field) override;

 protected:
  void UpdateView() override;

 private:
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::Text> globalBonus;
  Engine::Ref<Engine::Text> specialModificator;
  Engine::Ref<Engine::Text> bonus;
  const Model::RelicData* relicData = nullptr;
};

}  // namespace Quenvale::Emberfield::UI::Relics
