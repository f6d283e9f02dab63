#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "shelf/clanevents/BattleEvent.h"
#include "shelf/clanevents/ui/EventCard.h"

namespace Quenvale::Clans {

// The card of the clan battle: it knows in which phase the battle is, asks how it stands, and goes when all
// is over. What it looks like is up to the game.
class BattleEventCard : public EventCard {
 public:
  enum class CardState : std::int32_t {
    Undefined = 0,
    CountDown = 1,   // it will begin
    WaitBattle = 2,  // it has begun, as far as anybody knows, but is not there yet
    InBattle = 3,
    EndingBattle = 4,  // it is over, but the places are not final yet
    EndBattle = 5,     // a reward waits
    Close = 6,
  };

  bool UpdateCardWithEvent(ClanEvent& event) override;
  void ExternalCheck() override;

 protected:
  CardState State() const { return state; }
  Clans::BattleEvent& BattleEvent() const { return *battleEvent; }
  void OpenBattle();

  virtual void OnTick();  // once a second
  virtual void OnStateChanged() {}
  // The clans of the battle come one by one, each with its place, from 1 on.
  virtual void OnStartLoadingRatingData() = 0;
  virtual void SetupClansData(const std::vector<BattleClanData>& clansData) = 0;
  virtual void OnClanLoaded(int position, const std::shared_ptr<Clan>& clan, const BattleClanData& data) = 0;

  std::int64_t battleId = -1;  // of the only battle that it is for; -1: of any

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
  int loads = 0;  // of the clans
};

}  // namespace Quenvale::Clans
