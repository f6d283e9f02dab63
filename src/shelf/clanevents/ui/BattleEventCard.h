#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "shelf/clanevents/BattleEvent.h"
#include "shelf/clanevents/ui/EventCard.h"

namespace Quenvale::Clans {

// The card of the clan battle. It follows the battle's phases, and destroys itself when all is over. Its look
// is up to the game.
class BattleEventCard : public EventCard {
 public:
  enum class CardState : std::int32_t {
    Undefined = 0,
    CountDown = 1,   // to the battle
    WaitBattle = 2,  // the battle should have begun, but isn't loaded yet
    InBattle = 3,
    EndingBattle = 4,  // over, but the places are not final yet
    EndBattle = 5,     // a reward waits
    Close = 6,
  };

  bool UpdateCardWithEvent(ClanEvent& event) override;
  void ExternalCheck() override;

 protected:
  CardState State() const { return state; }
  Clans::BattleEvent& BattleEvent() const { return *battleEvent; }
  void OpenBattle();

  virtual void OnTick();  // at least once a second; overrides must call it
  virtual void OnStateChanged() {}
  // Clans are loaded in any order. Positions count from 1.
  virtual void OnStartLoadingRatingData() = 0;
  virtual void SetupClansData(const std::vector<BattleClanData>& clansData) = 0;
  virtual void OnClanLoaded(int position, const std::shared_ptr<Clan>& clan, const BattleClanData& data) = 0;

  std::int64_t battleId = -1;  // the only battle to show; -1 for any

  void OnStart() override { Tick(); }

 private:
  CardState DetectState() const;
  void SetState(CardState newState);
  void Tick();
  void OnSynchronizeFinished();
  void LoadRatingData();

  Clans::BattleEvent* battleEvent = nullptr;
  CardState state = CardState::Undefined;
  int ticksToSynchronize = 30;
  int loads = 0;  // answers to older loads are ignored
};

}  // namespace Quenvale::Clans
