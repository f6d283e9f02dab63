#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <string_view>

#include "clans/service/clanserver/CommandParts.h"
#include "clans/service/clanserver/VersusEventData.h"

namespace Quenvale::Clans::Commands {

struct VersusCommand {
  std::string PlayerId;

  std::string_view Problem() const { return NeedsAll({PlayerId}, kNoPlayer); }
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId); }
  void Describe(Engine::Fields& field) {
    GameCore::Networking::SignatureHere(field);
    field("player_id", PlayerId);
  }
};

struct GetVersusEventInfo : VersusCommand {
  static constexpr std::string_view kName = "battle/get-info";
  static constexpr std::string_view kAnswer = "info";
  static constexpr float kTimeLimit = 5;
  using Answer = VersusEventData;
};

struct VersusEventBattleStart : VersusCommand {
  static constexpr std::string_view kName = "battle/start";
  static constexpr std::string_view kAnswer = "energy";
  using Answer = VersusEventEnergyData;

  bool CanDecreaseEnergy = true;

  void Describe(Engine::Fields& field) {
    VersusCommand::Describe(field);
    field("can_decrease_energy", CanDecreaseEnergy);
  }
};

struct VersusEventBattleFinish : VersusCommand {
  static constexpr std::string_view kName = "battle/finish";
  static constexpr std::string_view kAnswer = "energy";
  using Answer = VersusEventEnergyData;

  bool Win = false;
  std::int32_t PointId = 1;  // counted from 1; the server gets it counted from 0
  std::optional<std::int32_t> Score;

  void Describe(Engine::Fields& field) {
    VersusCommand::Describe(field);
    std::int32_t index = PointId - 1;
    bool energyDecreased = true;
    field("point_id", index);
    PointId = std::min(index, std::numeric_limits<std::int32_t>::max() - 1) + 1;
    field("result", Win);
    field("energy_decreased", energyDecreased);
    field("score", Score);
  }
};

// Fills the energy. What it costs is up to the game.
struct VersusEventBuyEnergy : VersusCommand {
  static constexpr std::string_view kName = "battle/buy-energy";
  static constexpr std::string_view kAnswer = "energy";
  using Answer = VersusEventEnergyData;
};

// Claims the player's reward for his clan's final place.
struct VersusEventGrabReward : VersusCommand {
  static constexpr std::string_view kName = "battle/grab-reward";
  static constexpr std::string_view kAnswer = "successful";
  static constexpr float kTimeLimit = 40;
  using Answer = bool;
};

}  // namespace Quenvale::Clans::Commands
