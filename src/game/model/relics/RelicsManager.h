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

// The relics: lasting bonuses for prestige points. The caller of an upgrade takes the price first.
class RelicsManager final : public BaseSavableManager, public IManagerWithCounter {
 public:
  explicit RelicsManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  Engine::Event<std::int32_t> RelicUpgraded;  // the relic's id; also raised for a new one

  std::string SaveKey() const override { return "relics_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override {}

  const RelicsConfig& Config() const { return *config; }
  const std::vector<RelicSaveData>& Relics() const { return state.Relics; }
  std::int32_t RelicsCount() const;  // that were created
  std::vector<RelicSaveData> NotPurchasedRelics() const;
  const RelicSaveData* Get(std::int32_t id) const;  // null if there is no such relic

  void UpgradeRelic(std::int32_t id);  // or creates it; throws for an unknown id
  void UpgradeAllRelics();

  std::int32_t CheckCount(TabType tab) override;  // a new relic and upgrades that the player can pay for

  // In prestige points.
  double GetPurchasePrice() const;
  double GetUpgradePrice(const RelicData& relicData, std::int32_t level) const;  // 0 if `level` has none

  void ApplyRelicModificator(const RelicSaveData& relic, Engine::World& world) const;

 protected:
  Engine::Json GenerateSave() override { return SaveHelper::Write(state); }

 private:
  RelicsState state;
  const RelicsConfig* config = nullptr;
};

}  // namespace Quenvale::Emberfield::Model
