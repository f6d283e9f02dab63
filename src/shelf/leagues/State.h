/*
 * Keeps what is known of the player's league and shows it to readers through IState. The owner of
 * a State changes its public fields directly, while code that has only the interface can't change
 * them. Four fields travel through FromJson and ToJson; the others start with their defaults in
 * each new object.
 */
#pragma once

#include <cstdint>
#include <vector>

#include "clans/service/gameserver/ServerAnswers.h"
#include "clans/service/player/ServerPlayer.h"
#include "data/Json.h"

namespace Quenvale::GameCore::Features::Leagues {

// The player's league. No code uses it yet.
class IState {
 public:
  virtual ~IState() = default;
  virtual std::int64_t LeagueNumber() const = 0;
  virtual std::int64_t OldRewardTime() const = 0;
  virtual std::int64_t RewardTime() const = 0;
  virtual std::int32_t RewardTakenCount() const = 0;
  virtual std::int32_t LeagueType() const = 0;
  // State returns its own list here, not a copy. The reference shows later changes and is valid
  // only while the state exists.
  virtual const std::vector<GameServer::ServerPlayer>& PlayersList() const = 0;
  virtual bool IsLeaguesActivated() const = 0;
  virtual const std::vector<std::int32_t>& FlagsDelta() const = 0;
  virtual const std::vector<GameServer::LeagueBoundaries>& LeagueBoundaries() const = 0;
};

// A new saved field needs an entry in both FromJson and ToJson.
class State final : public IState {
 public:
  // Saved.
  std::int32_t rewardTakenCount = 0;
  std::int64_t oldRewardTime = 0;
  std::int64_t rewardTime = 0;
  bool isLeaguesActivated = false;

  // From the server's last answer; not saved.
  std::int64_t lastUpdateTime = 0;
  std::vector<GameServer::ServerPlayer> playersList;
  std::int64_t leagueNumber = 0;
  std::int32_t leagueType = 0;
  std::vector<std::int32_t> flagsDelta;
  std::vector<GameServer::LeagueBoundaries> leagueBoundaries;

  void FromJson(const Engine::Json& node);  // does nothing unless `node` is an object
  Engine::Json ToJson() const;

  // The getters just hand out the fields. They don't check how old the data is; lastUpdateTime is
  // not part of IState.
  std::int64_t LeagueNumber() const override { return leagueNumber; }
  std::int64_t OldRewardTime() const override { return oldRewardTime; }
  std::int64_t RewardTime() const override { return rewardTime; }
  std::int32_t RewardTakenCount() const override { return rewardTakenCount; }
  std::int32_t LeagueType() const override { return leagueType; }
  const std::vector<GameServer::ServerPlayer>& PlayersList() const override { return playersList; }
  bool IsLeaguesActivated() const override { return isLeaguesActivated; }
  const std::vector<std::int32_t>& FlagsDelta() const override { return flagsDelta; }
  const std::vector<GameServer::LeagueBoundaries>& LeagueBoundaries() const override {
    return leagueBoundaries;
  }
};

}  // namespace Quenvale::GameCore::Features::Leagues
