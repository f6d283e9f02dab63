#pragma once

#include <cstdint>
#include <vector>

#include "events/Event.h"
#include "game/model/BaseSavableManager.h"

namespace Quenvale::Emberfield::Model {

struct OfflineFarmState {
  std::vector<float> Modificators;  // factors of the gold, one for each source

  void Describe(Engine::Fields& field) { field("modificator", Modificators); }
};

// Pays the player for an absence that is long enough: once more the rewards of all bosses that he has beaten
// in this run. A longer absence pays no more.
class OfflineFarmManager final : public BaseSavableManager, public IOfflineTickManager {
 public:
  explicit OfflineFarmManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  Engine::Event<> OfflineTicked;  // gold was paid
  Engine::Event<> Taken;

  std::string SaveKey() const override { return "ofln_frm"; }
  Engine::Task<> Initialize() override;
  void ResetState() override;
  void OfflineTick(float time) override;

  void Take();  // lets the purse show the gold of the last absence

  double FarmedGold() const { return farmedGold; }          // the last payment; 0 if there was none
  double UntakenGold() const { return untakenGold; }        // already in the purse, which doesn't show it yet
  std::int64_t OfflineTime() const { return offlineTime; }  // seconds of the last absence that counted
  double GoldOfAbsence();                                   // what a long enough absence would pay now
  float GetTotalModificator();
  double CalculateDps() const;  // of all heroes

 protected:
  Engine::Json GenerateSave() override;

 private:
  void UpdateModificators();  // from the battle, as long as there is one

  OfflineFarmState state;
  double farmedGold = 0;
  double untakenGold = 0;
  std::int64_t offlineTime = 0;
};

}  // namespace Quenvale::Emberfield::Model
