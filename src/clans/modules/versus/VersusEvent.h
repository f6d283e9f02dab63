#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <utility>

#include "clans/modules/events/ClanEvent.h"
#include "clans/modules/versus/VersusEventGame.h"
#include "clans/service/clanserver/VersusEventData.h"
#include "retention/events/EventsData.h"

namespace Quenvale::Clans {

class ClanCore;
class VersusEventViewConfig;

// The player's energy, as the server has told it last.
struct VersusEventEnergyState {
  std::int32_t CurrentEnergy = 0;
  std::int32_t MaxEnergy = 0;
  std::int64_t EnergyRegenDate = 0;
  std::int32_t BuysLeft = -1;
  std::int64_t FullRegenTime = 0;

  void FromEnergyData(const VersusEventEnergyData& energyData);
  void Describe(Engine::Fields& field);
};

// What the game remembers about the event that runs.
struct VersusEventInfo {
  std::int64_t EndDate = -1;
  std::map<std::int32_t, std::int64_t> BattleDelayTimerList;  // until when each point is closed; 0: open
  std::pair<std::int32_t, bool> LastAttackedPointStatus{-1, false};  // the point, and whether it was won
  bool NeedToShowStars = false;

  void Reset() { *this = {}; }
  void Describe(Engine::Fields& field);
};

struct VersusEventState {
  Clans::VersusEventInfo VersusEventInfo;
  VersusEventEnergyState EnergyState;
  bool VersusEventShowed = false;  // the tutorial was
  GameCore::Block<> OnEnergyStateChanged;
};

// Clans fight for the points of a map. Their server keeps the standings, the game (IVersusEventGameModule)
// knows what a battle is, and this class stands between them for the screens in clans/ui/versus/.
class VersusEvent final : public ClanEvent,
                          public IVersusEvent,
                          public GameCore::Features::Events::IEventRewardHandler,
                          public GameCore::Features::Events::IEventRouteHandler {
 public:
  using EventsItemData = GameCore::Features::Events::EventsItemData;

  explicit VersusEvent(ClanCore& core);

  void Initialize(IVersusEventGameModule& eventGameModule, const IVersusEventConfig& eventConfig) override;
  void SendBattleFinished(std::int32_t pointId, bool win, std::int32_t score) override;
  void ConfirmBattleEnd(GameCore::Block<> onFail) override;

  // The clans are told that there is a game.
  void OnGameConnected();
  bool IsVersusEnabled() const;  // also false without a game module

  VersusEventState& State() { return state; }
  IVersusEventGameModule* GameModule() const { return eventGameModule; }
  // What the server has told last, once all who take part are known too; null before.
  const std::shared_ptr<const VersusEventData>& Data() const { return data; }
  const VersusEventViewConfig& EventViewConfig() const;
  bool BattleStarted() const { return battleStarted; }

  // Callers who ask while another request is under way share its answer.
  void GetMainInfo(GameCore::Block<std::shared_ptr<const VersusEventData>> onSuccess,
                   GameCore::FailBlock onFail);
  void StartBattle(std::int32_t pointId, GameCore::Block<> endBattle, GameCore::Block<> startBattle,
                   bool canDecreaseEnergy);
  // The chest for the end of the event. It is paid already when this succeeds.
  void GetReward(GameCore::Block<std::shared_ptr<const VersusEventChest>> onSuccess,
                 GameCore::FailBlock onFail);
  // The price is up to the caller.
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
  bool IsRouteAvailable() const override { return EventInProccess(); }
  void OpenEvent(const EventsItemData& calendarEvent) override;

  Engine::Json ToJson() const;
  void FromJson(const Engine::Json& node);

 private:
  ClanCore& core;
  IVersusEventGameModule* eventGameModule = nullptr;
  const IVersusEventConfig* eventConfig = nullptr;
  VersusEventState state;
  std::shared_ptr<const VersusEventData> data;
  bool battleStarted = false;
};

}  // namespace Quenvale::Clans
