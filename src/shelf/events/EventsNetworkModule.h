/*
 * Declares where the calendar gets its data: an interface with three requests, one implementation
 * that asks the clans' server and one that needs no connection. Code written against the interface
 * works with either. The methods return nothing: a result comes through the success block or the
 * fail block handed to the request. The two reward requests name the event by its id, while the
 * calendar itself is asked for by player.
 */
#pragma once

#include <cstdint>
#include <string>

#include "clans/service/clanserver/EventsData.h"
#include "core/results/Callbacks.h"

namespace Quenvale::Clans {
class ServerConnection;
}

namespace Quenvale::GameCore::Features::Events {

// The source of the calendar.
class IEventsNetworkModule {
 public:
  // Virtual, so that deleting an implementation through a pointer to the interface runs the right
  // destructor.
  virtual ~IEventsNetworkModule() = default;

  // The only request that takes a private key, which an implementation may ignore.
  virtual void GetEventsInfo(const std::string& playerId, const std::string& privateKey,
                             Block<EventsData> onSuccess, FailBlock onFail) = 0;
  // Asks whether the player can still take the reward.
  virtual void CheckEventsReward(std::int32_t eventId, const std::string& playerId, Block<bool> onSuccess,
                                 FailBlock onFail) = 0;
  // Reports the reward as taken.
  virtual void SubmitEventsReward(std::int32_t eventId, const std::string& playerId, Block<bool> onSuccess,
                                  FailBlock onFail) = 0;
};

// Asks the clans' server, for which `privateKey` isn't needed.
class EventsNetworkModule final : public IEventsNetworkModule {
 public:
  explicit EventsNetworkModule(const Clans::ServerConnection& connection) : connection(connection) {}

  void GetEventsInfo(const std::string& playerId, const std::string& privateKey, Block<EventsData> onSuccess,
                     FailBlock onFail) override;
  void CheckEventsReward(std::int32_t eventId, const std::string& playerId, Block<bool> onSuccess,
                         FailBlock onFail) override;
  void SubmitEventsReward(std::int32_t eventId, const std::string& playerId, Block<bool> onSuccess,
                          FailBlock onFail) override;

 private:
  // Held by reference and not owned: the connection has to outlive this module, so a temporary
  // must not be passed to the constructor.
  const Clans::ServerConnection& connection;
};

// A calendar without a server, for those who build its screen.
class EventsNetworkModuleMock final : public IEventsNetworkModule {
 public:
  void GetEventsInfo(const std::string& playerId, const std::string& privateKey, Block<EventsData> onSuccess,
                     FailBlock onFail) override;
  void CheckEventsReward(std::int32_t eventId, const std::string& playerId, Block<bool> onSuccess,
                         FailBlock onFail) override;
  void SubmitEventsReward(std::int32_t eventId, const std::string& playerId, Block<bool> onSuccess,
                          FailBlock onFail) override;
};

}  // namespace Quenvale::GameCore::Features::Events
