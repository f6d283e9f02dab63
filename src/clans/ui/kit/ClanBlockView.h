#pragma once

#include <cstdint>
#include <memory>

#include "clans/service/core/ClanCache.h"
#include "clans/ui/kit/ClanBlockMarkController.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "core/catalogs/SpritePack.h"
#include "scene/Component.h"
#include "ui/widgets/SpritePackView.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// A row that stands for a clan, in tops and in the chat of all players.
class ClanBlockView : public Engine::Component {
 public:
  virtual void Inject(Clans::ClanCache& newCache, const GameCore::PredefinedIconsContainer* newIcons,
                      const GameCore::SpritePack& newScorePack);

  void Clear();  // shows "-" until the clan is loaded

  // May be missing.
  const Engine::Ref<ClanBlockMarkController>& Marks() const { return clanBlockMarkController; }

  void Describe(Engine::Fields& field) override;

 protected:
  Clans::ClanCache* Cache() const { return clanCache; }
  void ShowClan(const Clan& clan, std::int64_t place, double score);

 private:
  Engine::OptionalRef<ClanBlockMarkController> clanBlockMarkController;
  Engine::Ref<Engine::Text> titleText;
  Engine::Ref<Engine::Text> placeText;
  Engine::Ref<Engine::Text> scoreText;
  Engine::Ref<Engine::Text> userAmountText;
  Engine::Ref<Engine::SceneObject> privacyMarker;
  Engine::OptionalRef<Engine::Text> countryText;
  Engine::Ref<PredefinedIconView> iconView;
  Engine::Ref<GameCore::Views::SpritePackView> scoreImage;
  Clans::ClanCache* clanCache = nullptr;
  const GameCore::PredefinedIconsContainer* clanIcons = nullptr;
  GameCore::SpritePack scorePack;
};

// A row that is given its clan. The template clans/ClanBlock has one.
class ClanBlockViewController final : public ClanBlockView {
 public:
  void SetData(const std::shared_ptr<const Clan>& clan, std::int64_t place, double score);
};

}  // namespace Quenvale::Clans
