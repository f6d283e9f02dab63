#pragma once

#include <vector>

#include "events/Event.h"
#include "game/model/BaseSavableManager.h"
#include "game/model/IManagerWithCounter.h"
#include "game/model/configuration/RelicsConfig.h"
#include "game/model/saving/RelicsState.h"

namespace Engine {
class World;
}

namespace Quenvale::Emberfield::Model {

// The relics: lasting bonuses for prestige points. Whoever buys one takes the price first.
class RelicsManager final : public BaseSavableManager, public IManagerWithCounter {
 public:
  explicit RelicsManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  Engine::Event<std::int32_t> RelicUpgraded;  // its id; also if it was created

  std::string SaveKey() const override { return "relics_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override {}

  const RelicsConfig& Config() const { return *config; }
  const std::vector<RelicSaveData>& Relics() const { return state.Relics; }
  std::int32_t RelicsCount() const;  // that were created
  std::vector<RelicSaveData> NotPurchasedRelics() const;
  const RelicSaveData* Get(std::int32_t id) const;  // none if there is none

  void UpgradeRelic(std::int32_t id);  // or creates it; throws if there is none
  void UpgradeAllRelics();

  std::int32_t CheckCount(TabType tab) override;  // what the player can pay for: a new one, and better ones

  // In prestige points.
  double GetPurchasePrice() const;
  double GetUpgradePrice(const RelicData& relicData, std::int32_t level) const;  // 0 past the last level

  // Has the battle take over what the relic changes at its level.
  void ApplyRelicModificator(const RelicSaveData& relic, Engine::World& world) const;

 protected:
  Engine::Json GenerateSave() override { return SaveHelper::Write(state); }

 private:
  RelicsState state;
  const RelicsConfig* config = nullptr;
};

}  // namespace Quenvale::Emberfield::Model
