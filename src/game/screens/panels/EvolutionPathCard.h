/*
 * Offers a form for choice: Init stores it, and a press hands it to the listeners of Selected.
 */
#pragma once

#include "game/battle/input/InputHandler.h"
#include "game/model/configuration/UnitData.h"
#include "skeletons/SkeletonPlayer.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Localization {
class LocalizationFeature;
}
namespace Quenvale::Emberfield::Model {
class UnitAbilitiesConfig;
}

namespace Quenvale::Emberfield::UI::InfoPanels {

// One form that a hero can take.
class EvolutionPathCard final : public Engine::Component {
 public:
  Engine::Event<const Model::UnitData&> Selected;

  void Init(const Model::UnitData& unitData,
            const GameCore::Features::Localization::LocalizationFeature& localization,
            const Model::UnitAbilitiesConfig& config, Model::IGameMediator& gameMediator);
  // Dereferences data, so Init has to come first.
  void OnClicked() { Selected.Raise(*data); }

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<InputHandler> button;
  Engine::Ref<Engine::SkeletonPlayer> skeletonView;
  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::Text> description;
  // Kept so that a repeated Init can remove the old handler before it adds a new one.
  Engine::Subscription clicks;
  // Not a copy: the unit's data has to live as long as the card can be pressed.
  const Model::UnitData* data = nullptr;
};

}  // namespace Quenvale::Emberfield::UI::InfoPanels
