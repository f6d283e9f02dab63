#pragma once

#include <optional>

#include "clans/modules/perks/GamePerk.h"
#include "clans/modules/perks/PerkCache.h"
#include "core/adapters/IGameAdapter.h"
#include "core/catalogs/PredefinedIconsContainer.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Image.h"

namespace Quenvale::Clans {

// The icon of a perk. Each game derives its own, which can show more, for example what unlocks the perk.
class PerkIconView : public Engine::Component {
 public:
  void Inject(const GameCore::PredefinedIconsContainer& newIconsContainer, GameCore::IGameAdapter& newGame);
  void SetPerk(const Clans::GamePerk& newGamePerk, const Clans::PerkData& newPerkData);
  void Show(bool useBigIcon);
  void ShowBlocked();

  // Called only by games whose icons show more than the perk itself.
  virtual void InjectCustomData(const Engine::Json&) {}

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, icon, unlocked, locked); }

 protected:
  virtual void SetAvailableState() = 0;
  virtual void SetBlockedState() = 0;

  GameCore::IGameAdapter& Game() const { return *game; }
  const Clans::GamePerk& GamePerk() const { return gamePerk; }
  const Clans::PerkData& PerkData() const { return perkData; }

 private:
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::SceneObject> unlocked;
  Engine::Ref<Engine::SceneObject> locked;
  const GameCore::PredefinedIconsContainer* iconsContainer = nullptr;
  GameCore::IGameAdapter* game = nullptr;
  Clans::GamePerk gamePerk;
  Clans::PerkData perkData;
};

// The place for the icon of one perk. The next perk's icon replaces it.
class PerkIconPlace {
 public:
  // Null if the perk has no icon.
  PerkIconView* Prepare(Engine::SceneObject& root, const GamePerk& gamePerk, const PerkData& perkData,
                        const GameCore::PredefinedIconsContainer& icons, GameCore::IGameAdapter& game);

 private:
  Engine::Ref<PerkIconView> view;
  Engine::Template made;
};

}  // namespace Quenvale::Clans
