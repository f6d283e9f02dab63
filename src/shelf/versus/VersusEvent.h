#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "clans/service/clanserver/VersusEventData.h"
#include "core/results/SharedAnswer.h"
#include "frame/Task.h"
#include "shelf/clanevents/ClanEvent.h"
#include "shelf/events/EventHandlers.h"
#include "shelf/versus/VersusEventChests.h"
#include "shelf/versus/VersusEventGame.h"
#include "shelf/versus/VersusEventState.h"

namespace Quenvale::Clans {

class ClanCore;
class VersusEventViewConfig;

// Clans fight for the points of a map. Their server keeps the standings, the game (IVersusEventGameModule)
// runs the battles, and this class connects both for the screens in ui/.
class VersusEvent final : public ClanEvent,
                          public IVersusEvent,
                          public GameCore::Features::Events::IEventRewardHandler,
                          public GameCore::Features::Events::IEventRouteHandler {
 public:
  using EventsItemData = GameCore::Features::Events::EventsItemData;
  using SharedData = std::shared_ptr<const VersusEventData>;

  explicit VersusEvent(ClanCore& core);

  void Initialize(IVersusEventGameModule& eventGameModule, const IVersusEventConfig& eventConfig) override;
  void SendBattleFinished(std::int32_t pointId, bool win, std::int32_t score) override;
  void ConfirmBattleEnd(GameCore::FailBlock onFail) override;

  // Called once the game has connected to the clans.
  void OnGameConnected();
  bool IsVersusEnabled() const;  // also false without a game module

  VersusEventState& State() { return state; }
  IVersusEventGameModule* GameModule() const { return eventGameModule; }
  // The server's last answer, with its players and clans. Null before the first one, and after a change of
  // clan.
  const SharedData& Data() const { return data; }
  bool KnowsLatestEvent() const;  // false if Data() is null or of an earlier event
  const VersusEventViewConfig& EventViewConfig() const;
  bool BattleStarted() const { return battleStarted; }

  // Callers who ask while another request is under way share its answer.
  Engine::Task<SharedData> GetMainInfo();
  void GetMainInfo(GameCore::Block<SharedData> onSuccess, GameCore::FailBlock onFail);
  // Screens call it often. When something new is due, such as energy or results, it asks the server, and
  // repeats that from time to time until it has come.
  void RefreshIfDue();
  void StartBattle(std::int32_t pointId, GameCore::Block<> endBattle, GameCore::Block<> startBattle,
                   bool canDecreaseEnergy);
  // Claims the player's chest for the event. Its rewards are paid before `onSuccess`.
  void GetReward(GameCore::Block<std::shared_ptr<const VersusEventChest>> onSuccess,
                 GameCore::FailBlock onFail);
  // Fills the player's energy for the price at `index`. Succeeds without a purchase if he has energy, or no
  // refill left.
  void BuyRefill(std::int32_t index, GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  // Fills the player's energy; the caller has to take the price.
  void BuyFullEnergy(GameCore::Block<VersusEventEnergyData> onSuccess, GameCore::FailBlock onFail);
  double GetEnergyResetPriceById(std::int32_t index) const;
  std::int32_t EnergyRestoreCount() const;

  bool IsUserClan(const Clan& clan) const;
  std::int32_t GetCurrentPlaceByClan() const;  // 0 without a place
  std::int32_t GetPlaceByClanId(const std::string& clanId) const;
  std::shared_ptr<const VersusEventChest> GetCurrentChest() const;
  std::shared_ptr<const VersusEventChest> GetCurrentChest(std::int32_t place) const;
  void UpdateEnergyContainer(const VersusEventEnergyData& energy);

  Clans::EventType EventType() const override { return Clans::EventType::Versus; }
  bool EventInProccess() const override;
  void ExecuteEvent() override;

  // For the events' calendar.
  std::int32_t EventTypeId() const override { return 0; }
  void TakeEventReward(const EventsItemData& calendarEvent, GameCore::Block<> onSuccess) override;
  void OnRewardTaken(const EventsItemData& calendarEvent) override;
  bool IsRouteAvailable() const override { return EventInProccess(); }
  void OpenEvent(const EventsItemData& calendarEvent) override;

  Engine::Json ToJson() const;
  void FromJson(const Engine::Json& node);

 private:
  std::string PlayerId() const;
  void OnClanUpdated();

  Engine::Task<> AnswerMainInfo();
  Engine::Task<> LoadMainInfo();
  Engine::Task<VersusEventData> AskMainInfo();
  Engine::Task<VersusEventData> LoadParticipants(VersusEventData loaded);
  Engine::Task<> BeginEvent();
  void Apply(VersusEventData loaded);
  std::int64_t AnnouncedEnd() const;
  bool IsSomethingNewDue() const;

  Engine::Task<std::shared_ptr<const VersusEventChest>> ClaimChest();
  std::shared_ptr<const VersusEventChest> GiveClaimedChest(const VersusEventChests::Claim& claim);
  void SettleClaims(VersusEventData& loaded);
  void GiveLostChest(std::int64_t end);
  void CountForBadges(std::int64_t end) const;

  Engine::Task<bool> Refill(std::int32_t index);
  Engine::Task<VersusEventEnergyData> AskForEnergy();
  void ApplyEnergy(const VersusEventEnergyData& energy);

  ClanCore& core;
  IVersusEventGameModule* eventGameModule = nullptr;
  const IVersusEventConfig* eventConfig = nullptr;
  VersusEventState state;
  SharedData data;

  GameCore::SharedAnswer<SharedData> mainInfo;
  double lastRefresh = -1e9;  // when the last request of RefreshIfDue ended
  std::string clanId;         // empty if the player is in no clan
  int changes = 0;            // counts what makes answers outdated: new clans, battles, refills

  GameCore::Block<> endBattle;
  bool battleStarted = false;
  bool isStartingBattle = false;
  bool isReporting = false;  // a battle's result is on its way to the server
  GameCore::Block<> whenReported;

  VersusEventChests chests;
  bool isClaiming = false;
  bool hasAskedCalendar = false;  // asked once per run, about claims from earlier events
  bool isRefilling = false;

  // The game's own state of the event, and its part of the save until the game has created that state.
  std::shared_ptr<IVersusGeneratedEventState> generatedEventState;
  Engine::Json generatedEventStateSave;
};

// For the event's screens, which open only in games with clan events.
VersusEvent& TheVersusEvent();

}  // namespace Quenvale::Clans
