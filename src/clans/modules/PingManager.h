#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "clans/service/core/ClanCore.h"
#include "clans/service/player/IPlayerProfile.h"

namespace Quenvale::Clans {

struct PingParams {
  bool Enabled = false;
  std::int64_t PingCooldown = 0;  // seconds until the same player can be pinged again

  void Describe(Engine::Fields& field) {
    field("enabled", Enabled);
    field("cooldown", PingCooldown, Engine::AtLeast(0));
  }
};

struct PlayerPing {
  std::string PlayerId;
  std::int64_t PingTime = 0;  // in seconds of TimeModule::TotalTime

  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    field("ping_time", PingTime);
  }
};

struct PingToSend {
  std::string PlayerId;
  std::string SenderId;
  std::string ClanId;
  std::string PlayerNick;
  std::string SenderNick;
  std::string ClanTitle;
};

struct PingAvailability {
  bool Available = false;
  std::optional<std::int64_t> TimeLeft;  // seconds until the player can be pinged again
};

// Lets the player ask clan mates to come and play, but each only once per PingCooldown.
class PingManager final : public ClanModule {
 public:
  static constexpr std::string_view NotAvailableMessage = "Ping is not available";

  explicit PingManager(ClanCore& core);

  PingAvailability CanPingPlayer(const std::string& playerId, const Clan& clan) const;
  void PingPlayer(const GameServer::IPlayerProfile& profile, const Clan& clan, GameCore::Block<> onSuccess,
                  GameCore::FailBlock onFail);

  std::string SaveKey() const override { return "pngs"; }
  Engine::Json ToJson() override;
  void FromJson(const Engine::Json& node) override;

 private:
  void ClearObsoletePings();

  ClanCore& core;
  const PingParams pingParams;
  std::vector<PlayerPing> playerPings;  // the last ping to each player
};

}  // namespace Quenvale::Clans
