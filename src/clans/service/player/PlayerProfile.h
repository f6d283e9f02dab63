#pragma once

#include <optional>

#include "clans/service/player/IPlayerProfile.h"
#include "clans/service/player/ServerPlayer.h"

namespace Quenvale::GameServer {

// Another player, as the game server last described him. Before that, only his id is known.
class PlayerProfile final : public IPlayerProfile {
 public:
  static constexpr std::int64_t ValidTime = 600;  // seconds

  explicit PlayerProfile(std::string playerId) { player.Id = std::move(playerId); }

  // Whether the profile was loaded recently.
  bool IsValid(std::int64_t actualTime) const {
    return lastSyncTime && actualTime - *lastSyncTime <= ValidTime;
  }
  void Invalidate() { lastSyncTime.reset(); }
  // Ignores the data of any other player.
  void Apply(const ServerPlayer& gamePlayer, std::int64_t currentTime);

  std::string Id() const override { return player.Id; }
  bool IsLocal() const override { return false; }
  std::string Nickname() const override { return player.Nick; }
  std::int64_t RegisterDate() const override { return player.RegisterDate; }
  double Score() const override { return player.Score; }
  double WeeklyScore() const override { return player.GameData.WeeklyScore; }
  std::string Country() const override { return player.Country; }
  std::int64_t League() const override { return player.League; }
  std::shared_ptr<GameCore::Icon> Icon() const override { return icon; }
  std::string SubscriptionId() const override { return player.GameData.SubscriptionId; }
  std::int64_t Spheres() const override { return player.Spheres; }
  std::int64_t WeeklySpheres() const override { return player.GameData.WeeklySpheres; }
  std::string ClanJoinToken() const override { return player.GameData.ClanJoinToken; }
  GameCore::ActiveBadge ActiveBadge() const override { return player.GameData.ActiveBadge; }
  std::vector<GameCore::PlayerBadge> UnlockedBadges() const override {
    return player.GameData.UnlockedBadges;
  }

 private:
  ServerPlayer player{.RegisterDate = -1};
  std::shared_ptr<GameCore::Icon> icon = GameCore::Icon::UpdateIcon(nullptr, {});
  std::optional<std::int64_t> lastSyncTime;
};

}  // namespace Quenvale::GameServer
