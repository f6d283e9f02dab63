#pragma once

#include <cstdint>
#include <vector>

#include "game/screens/infopanels/EvolutionPathCard.h"
#include "game/screens/shell/UICanvas.h"
#include "particles/ParticleSystem.h"
#include "scene/Template.h"

namespace Quenvale::Emberfield::UI::InfoPanels {

// Lets the player choose the form into which a hero evolves. If he closes it without a choice, the hero's row
// in the list of heroes opens it again.
class ChooseEvolutionPathPanel final : public UICanvas {
 public:
  Engine::Task<> Init() override;

  void OnCardSelected(const Model::UnitData& data);
  void ClearCards();

  void Describe(Engine::Fields& field) override;

 protected:
  void CloseByPlayer() override;
  void UpdateView() override;

 private:
  void CreateCards(const Model::UnitData& current);
  void ShowHero(const Model::UnitData& data, std::string_view skin);

  Engine::Template cardTemplate;
  Engine::Ref<Engine::SceneObject> choice;  // the question and its cards; hidden after the choice
  Engine::Ref<Engine::SceneObject> content;
  Engine::Ref<Engine::SkeletonPlayer> skeleton;
  Engine::Ref<Engine::ParticleSystem> particles;
  Engine::Ref<Engine::Text> title;
  std::vector<Engine::Ref<EvolutionPathCard>> cards;
  const Model::UnitData* evolving = nullptr;
  std::int32_t slotId = 0;
  bool isChosen = false;
};

}  // namespace Quenvale::Emberfield::UI::InfoPanels
