/*
 * Works out the battle's phase from the clock and the event's data, and loads the battle's clans
 * for a subclass to draw. Updates from outside and a tick each second both lead to DetectState; a
 * changed or long unchanged phase asks for fresh data, and a finished synchronization loads the
 * clans again or shows an error. All this rests on battleEvent, which the first fitting event
 * sets.
 */
#include "shelf/clanevents/ui/BattleEventCard.h"

#include "clans/service/core/ClansFeature.h"
#include "core/clock/TimeModule.h"
#include "events/Bound.h"
#include "motion/Motion.h"
#include "shelf/clanevents/EventsCore.h"
#include "shelf/clanevents/ui/BattleClans.h"

namespace Quenvale::Clans {
namespace {

// Calls of OnTick without a new phase until data is asked for again, so about 30 seconds. The
// header starts its counter at the same number.
constexpr int kTicksToSynchronize = 30;

}  // namespace

void BattleEventCard::OpenBattle() {
  const auto* events = TheClans().State().ClanModules().Find<EventsCore>();
  if (events->IsEventSupported(EventType::Battle)) System().ShowFragment(ClanFragmentKind::BattleEvent);
}

// The order of the checks matters: a running battle wins over the date of the next one, and final
// places are awaited before a reward counts. If the first two checks don't decide and next is 100,
// now = 101 gives Close with haveBattle and WaitBattle without it.
BattleEventCard::CardState BattleEventCard::DetectState() const {
  using enum CardState;
  if (!battleEvent) return Undefined;
  const std::int64_t now = GameCore::Features::Chronometer::TimeModule::ActualTime();
  const std::int64_t next = battleEvent->NextBattleTime();
  const bool haveBattle = battleEvent->HaveBattle();
  const auto battle = battleEvent->Battle();
  if (battle && battle->IsOnProcess(now) && haveBattle) return InBattle;
  if (battleEvent->IsMissing()) return WaitBattle;
  if (now > next) return haveBattle ? Close : WaitBattle;
  if (battle && !battle->FinalBattleDataWasLoaded) return EndingBattle;
  if (battle && (!battleEvent->IsBattleRewardTaken(battle->id) || battleEvent->CanTakeTopReward())) {
    return EndBattle;
  }
  return now == next && haveBattle ? Undefined : CountDown;
}

bool BattleEventCard::UpdateCardWithEvent(ClanEvent& event) {
  if (event.EventType() != EventType::Battle) return false;
  auto& shown = static_cast<Clans::BattleEvent&>(event);
  if (battleId > 0 && !(shown.Battle() && shown.Battle()->id == battleId)) return false;
  if (!battleEvent) {
    battleEvent = &shown;
    // Subscribes only with the first event, so that repeated updates don't add a second handler.
    shown.OnSynchronizeFinished.Add(*this, [this] { OnSynchronizeFinished(); });
  }
  SetState(DetectState());
  OnTick();
  LoadRatingData();
  return true;
}

void BattleEventCard::SetState(CardState newState) {
  if (std::exchange(state, newState) != newState) OnStateChanged();
}

void BattleEventCard::Tick() {
  OnTick();
  Engine::After(*this, 1, [this] { Tick(); });
}

void BattleEventCard::OnTick() {
  if (!battleEvent) return;
  const CardState next = DetectState();
  // A new phase passes at once and leaves the counter alone; an unchanged one passes when the
  // counter reaches 0.
  if (next == state && --ticksToSynchronize > 0) return;
  ticksToSynchronize = kTicksToSynchronize;
  // Only the main info, which Invalidate() loads, says that the next battle has begun.
  const bool isNextDue = next == CardState::WaitBattle || next == CardState::Close;
  if (isNextDue || (next != state && next != CardState::EndingBattle)) {
    battleEvent->Invalidate();
  } else {
    battleEvent->SynchronizeBattle(next == CardState::EndingBattle);
  }
  // A countdown after another known phase is for the next battle: EndBattle to CountDown ends the
  // card, Undefined to CountDown keeps it.
  const bool isOver = next == CardState::Close ||
                      (next == CardState::CountDown && state != next && state != CardState::Undefined);
  if (isOver) return DestroyCard();
  if (!IsDestroyed()) SetState(next);
}

void BattleEventCard::OnSynchronizeFinished() {
  if (!battleEvent->IsSynchronizeSuccess()) return ExternalCheck();
  HideError();
  LoadRatingData();
}

void BattleEventCard::ExternalCheck() {
  if (battleEvent->IsSynchronizeSuccess()) return;
  ShowError(Engine::Bound(*this, [this] { battleEvent->SynchronizeBattle(true); }));
}

void BattleEventCard::LoadRatingData() {
  OnStartLoadingRatingData();
  const auto battle = battleEvent->Battle();
  if (!battle) return;
  SetupClansData(battle->ClansData);
  // If load 2 starts while load 1 is under way, loads is 2, and late answers of load 1 can't
  // overwrite the newer clans.
  const auto show = [this, load = ++loads](int position, const auto& clan, const BattleClanData& data) {
    if (load == loads) OnClanLoaded(position, clan, data);
  };
  LoadClansOfBattle(*battle, false, Engine::Bound(*this, show));
}

}  // namespace Quenvale::Clans
