#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "clans/service/clanserver/CommandParts.h"
#include "clans/service/clanserver/EventsData.h"

// Commands to the clan server about the events' calendar.
namespace Quenvale::Clans::Commands {

struct GetEventsInfo {
  static constexpr std::string_view kName = "events/get";
  using Answer = GameCore::Features::Events::EventsData;

  std::string PlayerId;

  std::string_view Problem() const { return NeedsAll({PlayerId}, kNoPlayer); }
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId); }
  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    GameCore::Networking::CommonFieldsHere(field);
  }
};

struct EventRewardCommand {
  using Answer = bool;

  std::int32_t EventId = 0;
  std::string PlayerId;

  std::string_view Problem() const { return NeedsAll({PlayerId}, kNoPlayer); }
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId); }
  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    field("event_id", EventId);
    GameCore::Networking::CommonFieldsHere(field);
  }
};
struct CheckEventsReward : EventRewardCommand {
  static constexpr std::string_view kName = "events/check-reward";
  static constexpr std::string_view kAnswer = "got_reward";
};
// Tells the server that the player has got the reward.
struct SubmitEventsReward : EventRewardCommand {
  static constexpr std::string_view kName = "events/event-reward";
  static constexpr std::string_view kAnswer = "successful";
};

}  // namespace Quenvale::Clans::Commands
