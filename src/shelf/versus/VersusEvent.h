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
// knows what a battle is, and this class stands between them for the screens in ui/.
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

  // The clans are told that there is a game.
  void OnGameConnected();
  bool IsVersusEnabled() const;  // also false without a game module

  VersusEventState& State() { return state; }
  IVersusEventGameModule* GameModule() const { return eventGameModule; }
  // What the server has told last, once all who take part are known too; null before.
  const SharedData& Data() const { return data; }
  bool KnowsLatestEvent() const;  // the data are not those of an event before the one that is announced
  const VersusEventViewConfig& EventViewConfig() const;
  bool BattleStarted() const { return battleStarted; }

  // Callers who ask while another request is under way share its answer.
  Engine::Task<SharedData> GetMainInfo();
  void GetMainInfo(GameCore::Block<SharedData> onSuccess, GameCore::FailBlock onFail);
  // Screens call it in every frame. Once something new is due, as energy or the results, it asks the server,
  // and from time to time again until that has come.
  void RefreshIfDue();
  void StartBattle(std::int32_t pointId, GameCore::Block<> endBattle, GameCore::Block<> startBattle,
                   bool canDecreaseEnergy);
  // The chest for the end of the event. It is paid already when this succeeds.
  void GetReward(GameCore::Block<std::shared_ptr<const VersusEventChest>> onSuccess,
                 GameCore::FailBlock onFail);
  // Fills the energy, and takes the price. It ends without both if there is energy, or no refill left.
  void BuyRefill(std::int32_t index, GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  // Asks the server alone: the price is up to the caller.
  void BuyFullEnergy(GameCore::Block<VersusEventEnergyData> onSuccess, GameCore::FailBlock onFail);
  double GetEnergyResetPriceById(std::int32_t index) const;
  std::int32_t EnergyRestoreCount() const;

  bool IsUserClan(const Clan& clan) const;
  std::int32_t GetCurrentPlaceByClan() const;  // 0: none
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
  double lastRefresh = -1e9;            // when the last one that came by itself had ended, in real time
  std::string clanId;                   // of the player, as a member
  int changes = 0;  // of the clan, and of the standings by battles that he has fought, in this run

  GameCore::Block<> endBattle;
  bool battleStarted = false;
  bool isStartingBattle = false;
  bool isReporting = false;  // how the last one has ended
  GameCore::Block<> whenReported;

  VersusEventChests chests;
  bool isClaiming = false;
  bool hasAskedCalendar = false;  // in this run, about claims from earlier events
  bool isRefilling = false;

  // The game's own state of the event. What it hasn't read yet is saved again as it was.
  std::shared_ptr<IVersusGeneratedEventState> generatedEventState;
  Engine::Json generatedEventStateSave;
};

// For its screens, which only open where there is one.
VersusEvent& TheVersusEvent();

}  // namespace Quenvale::Clans
