#pragma once

#include "clans/service/player/IPlayerProfile.h"
#include "core/adapters/IGameAdapter.h"

namespace Quenvale::GameServer {

// The player of this game, always as the game has him now.
class LocalPlayerProfile final : public IPlayerProfile {
 public:
  explicit LocalPlayerProfile(const GameCore::IGameAdapter& game) : game(game) {}

  std::string Id() const override { return game.PlayerId(); }
  bool IsLocal() const override { return true; }
  std::string Nickname() const override { return game.Nickname(); }
  std::int64_t RegisterDate() const override { return game.StartGameDate(); }
  double Score() const override { return game.Score(); }
  double WeeklyScore() const override { return game.WeeklyScore(); }
  std::string Country() const override { return game.Country(); }
  std::int64_t League() const override { return game.League(); }
  std::shared_ptr<GameCore::Icon> Icon() const override {
    return GameCore::Icon::UpdateIcon(nullptr, game.Icon());
  }
  std::string SubscriptionId() const override { return game.SubscriptionId(); }
  std::int64_t Spheres() const override { return game.Spheres(); }
  std::int64_t WeeklySpheres() const override { return game.WeeklySpheres(); }
  std::string ClanJoinToken() const override { return game.ClanJoinToken(); }
  GameCore::ActiveBadge ActiveBadge() const override { return game.ActiveBadge(); }
  std::vector<GameCore::PlayerBadge> UnlockedBadges() const override { return game.UnlockedBadges(); }

 private:
  const GameCore::IGameAdapter& game;
};

}  // namespace Quenvale::GameServer
