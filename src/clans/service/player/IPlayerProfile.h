#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/adapters/Badges.h"
#include "core/adapters/Icon.h"

namespace Quenvale::GameServer {

// What screens show of any player.
class IPlayerProfile {
 public:
  virtual ~IPlayerProfile() = default;

  virtual std::string Id() const = 0;
  virtual bool IsLocal() const = 0;  // true for the player of this game
  virtual std::string Nickname() const = 0;
  virtual std::int64_t RegisterDate() const = 0;  // Unix seconds; -1: not known
  virtual double Score() const = 0;
  virtual double WeeklyScore() const = 0;
  virtual std::string Country() const = 0;
  virtual std::int64_t League() const = 0;
  virtual std::shared_ptr<GameCore::Icon> Icon() const = 0;
  virtual std::string SubscriptionId() const = 0;
  bool HasSubscription() const { return !SubscriptionId().empty(); }
  virtual std::int64_t Spheres() const = 0;
  virtual std::int64_t WeeklySpheres() const = 0;
  virtual std::string ClanJoinToken() const = 0;
  virtual GameCore::ActiveBadge ActiveBadge() const = 0;
  virtual std::vector<GameCore::PlayerBadge> UnlockedBadges() const = 0;
};

}  // namespace Quenvale::GameServer
