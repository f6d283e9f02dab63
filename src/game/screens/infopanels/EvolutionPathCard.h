#pragma once

#include "game/input/InputHandler.h"
#include "game/model/configuration/UnitData.h"
#include "game/screens/View.h"
#include "skeletons/SkeletonPlayer.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::InfoPanels {

// One form that a hero can take.
class EvolutionPathCard final : public View {
 public:
  Engine::Event<const Model::UnitData&> Selected;

  // Call it once. `isOften`: it strikes more often than the other form.
  void Init(const Model::UnitData& form, bool isOften);
  // Call it only if the player has had one of the forms.
  void ShowPast(bool isNew, bool isLastChoice);
  void OnClicked() { Selected.Raise(*data); }

  void Describe(Engine::Fields& field) override;

 protected:
  void UpdateView() override;

 private:
  Engine::Ref<InputHandler> button;
  Engine::Ref<Engine::SkeletonPlayer> skeletonView;
  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::Text> pace;
  Engine::Ref<Engine::Text> description;
  Engine::Ref<Engine::SceneObject> newMark;
  Engine::Ref<Engine::SceneObject> lastTimeMark;
  const Model::UnitData* data = nullptr;
  bool strikesOften = false;
};

}  // namespace Quenvale::Emberfield::UI::InfoPanels
