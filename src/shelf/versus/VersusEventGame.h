#pragma once

#include <concepts>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "clans/service/clanserver/VersusEventData.h"
#include "core/results/Callbacks.h"
#include "data/Json.h"

// What the versus event needs from its game: the points of the map, the battles there, and the chests.
namespace Quenvale::Clans {

class IVersusEventMapPoint {
 public:
  virtual ~IVersusEventMapPoint() = default;
  virtual std::int32_t Id() const = 0;  // from 1
  virtual bool IsBossPoint() const = 0;
  virtual std::string Type() const = 0;  // chooses how it looks, see VersusEventViewConfig
  virtual double RestrictValue() const = 0;
};

class IVersusEventRewardConfig {
 public:
  virtual ~IVersusEventRewardConfig() = default;
  virtual std::string Type() const = 0;
  virtual double Amount() const = 0;
};
using VersusEventRewards = std::vector<std::shared_ptr<const IVersusEventRewardConfig>>;
using IVersusEventRewardViewData = IVersusEventRewardConfig;

template <class Reward>
class IVersusEventChest {
 public:
  virtual ~IVersusEventChest() = default;
  virtual std::int32_t ClanPlace() const = 0;
  virtual const std::vector<std::shared_ptr<const Reward>>& Rewards() const = 0;
};
using VersusEventChest = IVersusEventChest<IVersusEventRewardConfig>;

// The game's own configuration implements this class and the next.
template <class Chest, class Reward>
  requires std::derived_from<Chest, IVersusEventChest<Reward>>
class IVersusEventChestsContainer {
 public:
  virtual ~IVersusEventChestsContainer() = default;
  virtual const std::vector<std::shared_ptr<Chest>>& Chests() const = 0;
};

template <std::derived_from<IVersusEventMapPoint> Point>
class IVersusEventPointsContainer {
 public:
  virtual ~IVersusEventPointsContainer() = default;
  virtual const std::vector<std::shared_ptr<Point>>& Points() const = 0;
};

// What the game saves about an event.
class IVersusGeneratedEventState {
 public:
  virtual ~IVersusGeneratedEventState() = default;
  virtual Engine::Json ToJson() const = 0;
  virtual void FromJson(const Engine::Json& node) = 0;
};

class IVersusEventConfig {
 public:
  virtual ~IVersusEventConfig() = default;
  virtual std::int32_t BattleDelayTimer() const = 0;      // seconds before a won point can be attacked again
  virtual std::int32_t GetInfoRepeatCounter() const = 0;  // how often a failed request is sent again
  virtual const std::vector<double>& TimeEnergyRestorePrices()
      const = 0;  // of the first refill, the second...
};

class IVersusEventGameModule {
 public:
  virtual ~IVersusEventGameModule() = default;

  virtual void OnEventExecuted() = 0;  // not called yet
  // Calls back once the battle has begun.
  virtual void TryStartBattle(std::int32_t pointId, IVersusGeneratedEventState& generatedEventState,
                              GameCore::Block<> startBattle) = 0;
  virtual void BattleEndConfirmSuccess(const VersusEventData& versusEventData) = 0;
  virtual void ApplyReward(const VersusEventRewards& rewards) = 0;
  virtual void GenerateEvent(GameCore::Block<std::shared_ptr<IVersusGeneratedEventState>> onSuccess,
                             GameCore::FailBlock onFail) = 0;
  virtual std::shared_ptr<const VersusEventChest> GetChestByPlace(std::int32_t place) = 0;
  // Null for an id that it doesn't know.
  virtual std::shared_ptr<const IVersusEventMapPoint> GetPointById(std::int32_t id) = 0;
  virtual bool CanAttackPoint(const IVersusEventMapPoint& point) = 0;
  virtual std::string GetAttackRestrictLocalized(const IVersusEventMapPoint& point) = 0;
  virtual std::string GetMapPointLocalization(const IVersusEventMapPoint& point) = 0;
  virtual std::shared_ptr<IVersusGeneratedEventState> CreateStateInstance() = 0;
};

// The part of the versus event that the game calls.
class IVersusEvent {
 public:
  virtual ~IVersusEvent() = default;
  // Call it before the game connects to the clans. Both have to outlive the event.
  virtual void Initialize(IVersusEventGameModule& eventGameModule, const IVersusEventConfig& eventConfig) = 0;
  virtual void SendBattleFinished(std::int32_t pointId, bool win, std::int32_t score) = 0;
  virtual void ConfirmBattleEnd(GameCore::FailBlock onFail) = 0;
};

}  // namespace Quenvale::Clans
