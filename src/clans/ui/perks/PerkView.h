#pragma once

#include "clans/modules/perks/PerksConfig.h"
#include "clans/ui/perks/PerkIconView.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// A perk at a level, in a line of the chat or in a list.
class PerkView final : public Engine::Component {
 public:
  void Inject(const PerksConfig& perksConfig, GameCore::IGameAdapter& newGame);
  void SetData(const GamePerk& newGamePerk, const PerkData& newPerkData);

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, iconViewRoot, levelText, descriptionText, bonusText, useFullData);
  }

 private:
  void UpdateViews();

  Engine::Ref<Engine::SceneObject> iconViewRoot;
  Engine::Ref<Engine::Text> levelText;
  Engine::OptionalRef<Engine::Text> descriptionText;
  Engine::OptionalRef<Engine::Text> bonusText;
  bool useFullData = false;  // also shows what the perk does
  const GameCore::PredefinedIconsContainer* iconsContainer = nullptr;
  GameCore::IGameAdapter* game = nullptr;
  PerkIconPlace iconPlace;
  GamePerk gamePerk;
  PerkData perkData;
};

// "LV. 3"
std::string PerkLevelText(const GamePerk& gamePerk);

}  // namespace Quenvale::Clans
