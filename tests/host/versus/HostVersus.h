#pragma once

#include <memory>
#include <string>
#include <vector>

#include "data/Settings.h"
#include "shelf/versus/VersusEventGame.h"

// The versus event as the host plays it. Its battles are won and lost by a button.
namespace Host {

using Quenvale::GameCore::Block;
using Quenvale::GameCore::FailBlock;

struct HostMapPoint final : Quenvale::Clans::IVersusEventMapPoint {
  std::int32_t id = 0;
  std::string type;
  bool isBoss = false;
  double neededWins = 0;  // in this event, before it can be attacked

  std::int32_t Id() const override { return id; }
  bool IsBossPoint() const override { return isBoss; }
  std::string Type() const override { return type; }
  double RestrictValue() const override { return neededWins; }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, id, type, isBoss, neededWins); }
};

struct HostChestReward final : Quenvale::Clans::IVersusEventRewardConfig {
  std::string currency;  // of the wallet
  double amount = 0;

  std::string Type() const override { return currency; }
  double Amount() const override { return amount; }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, currency, amount); }
};

struct HostChest final : Quenvale::Clans::VersusEventChest {
  std::int32_t place = 0;
  std::vector<std::shared_ptr<const Quenvale::Clans::IVersusEventRewardConfig>> rewards;

  std::int32_t ClanPlace() const override { return place; }
  const Quenvale::Clans::VersusEventRewards& Rewards() const override { return rewards; }

  void Describe(Engine::Fields& field);
};

// settings/host/versus.json
class HostVersusConfig final
    : public Engine::SettingsObject,
      public Quenvale::Clans::IVersusEventConfig,
      public Quenvale::Clans::IVersusEventPointsContainer<HostMapPoint>,
      public Quenvale::Clans::IVersusEventChestsContainer<HostChest,
                                                          Quenvale::Clans::IVersusEventRewardConfig> {
 public:
  const std::vector<std::shared_ptr<HostMapPoint>>& Points() const override { return points; }
  const std::vector<std::shared_ptr<HostChest>>& Chests() const override { return chests; }
  std::int32_t BattleDelayTimer() const override { return battleDelay; }
  std::int32_t GetInfoRepeatCounter() const override { return repeats; }
  const std::vector<double>& TimeEnergyRestorePrices() const override { return refillPrices; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, points, chests, battleDelay, repeats, refillPrices);
  }

 private:
  std::vector<std::shared_ptr<HostMapPoint>> points;
  std::vector<std::shared_ptr<HostChest>> chests;
  std::int32_t battleDelay = 0;
  std::int32_t repeats = 0;
  std::vector<double> refillPrices;
};

// What the host remembers of one event.
struct HostVersusState final : Quenvale::Clans::IVersusGeneratedEventState {
  std::int32_t wins = 0;

  Engine::Json ToJson() const override { return Engine::ToJson(*this); }
  void FromJson(const Engine::Json& node) override { Engine::ReadTolerantly(node, *this); }
  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, wins); }
};

// Loads the event first: the player may have no data of it, or old ones.
void LoadAndOpenMap();

class HostVersus final : public Quenvale::Clans::IVersusEventGameModule {
 public:
  void Initialize();

  // The battle that is fought on the panel, and how it ends.
  const HostMapPoint& AttackedPoint() const { return *attackedPoint; }
  void EndBattle(bool win);

  void OnEventExecuted() override {}
  void TryStartBattle(std::int32_t pointId, Quenvale::Clans::IVersusGeneratedEventState& generatedEventState,
                      Block<> startBattle) override;
  void BattleEndConfirmSuccess(const Quenvale::Clans::VersusEventData& versusEventData) override;
  void ApplyReward(const Quenvale::Clans::VersusEventRewards& rewards) override;
  void GenerateEvent(Block<std::shared_ptr<Quenvale::Clans::IVersusGeneratedEventState>> onSuccess,
                     FailBlock onFail) override;
  std::shared_ptr<const Quenvale::Clans::VersusEventChest> GetChestByPlace(std::int32_t place) override;
  std::shared_ptr<const Quenvale::Clans::IVersusEventMapPoint> GetPointById(std::int32_t id) override;
  bool CanAttackPoint(const Quenvale::Clans::IVersusEventMapPoint& point) override;
  std::string GetAttackRestrictLocalized(const Quenvale::Clans::IVersusEventMapPoint& point) override;
  std::string GetMapPointLocalization(const Quenvale::Clans::IVersusEventMapPoint& point) override;
  std::shared_ptr<Quenvale::Clans::IVersusGeneratedEventState> CreateStateInstance() override;

 private:
  Engine::Settings<HostVersusConfig> config;
  std::shared_ptr<HostVersusState> state;
  std::shared_ptr<const HostMapPoint> attackedPoint;
};

}  // namespace Host
