#pragma once

#include <cstdint>
#include <map>
#include <utility>

#include "clans/service/clanserver/VersusEventData.h"
#include "core/results/Callbacks.h"
#include "persistence/save/OwedPayment.h"

// What this device remembers of the versus event.
namespace Quenvale::Clans {

// The player's energy, as the server has told it last.
struct VersusEventEnergyState {
  std::int32_t CurrentEnergy = 0;
  std::int32_t MaxEnergy = 0;
  std::int64_t EnergyRegenDate = 0;  // these three as in VersusEventEnergyData
  std::int32_t BuysLeft = -1;
  std::int64_t FullRegenTime = 0;

  void FromEnergyData(const VersusEventEnergyData& energyData);
  void Describe(Engine::Fields& field);
};

struct VersusEventInfo {
  std::int64_t EndDate = -1;  // when this event ends; -1 before the first event
  std::map<std::int32_t, std::int64_t> BattleDelayTimerList;         // when each point can be attacked again
  std::pair<std::int32_t, bool> LastAttackedPointStatus{-1, false};  // the point's id, and whether it was won
  bool NeedToShowStars = false;

  void Reset() { *this = {}; }
  void Describe(Engine::Fields& field);
};

// How a game can sell energy. The refills here cost hard currency.
enum class VersusEventEnergyPurchaseSource : std::int32_t { HardCurrency = 0, Ads = 1, RealPurchase = 2 };

// The refill of energy that the player last asked for. It was done if the server now reports fewer than
// `BuysLeft`.
struct VersusEventRefill {
  std::int64_t EndDate = -1;  // of the event
  std::int32_t BuysLeft = 0;  // refills left before this one
  GameCore::Features::Save::OwedPayment Owed{GameCore::PlaceOfSpendResources::VersusEvent};

  void Describe(Engine::Fields& field);
};

struct VersusEventState {
  Clans::VersusEventInfo VersusEventInfo;
  VersusEventEnergyState EnergyState;
  bool VersusEventShowed = false;  // the player has seen the tutorial
  VersusEventRefill Refill;
  GameCore::Block<> OnEnergyStateChanged;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Clans
