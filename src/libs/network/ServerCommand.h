#pragma once

#include <concepts>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "data/Fields.h"
#include "data/Json.h"
#include "network/HttpRequest.h"

// A command to a server is a record that the game and the server share, so that neither can call a field,
// sign a text or read an answer in a way of its own:
//
//   struct LeaveClan {
//     static constexpr std::string_view kName = "clan-user/leave-clan";
//     using Answer = bool;
//     // The member of the response that is the answer; without it, the whole response is.
//     static constexpr std::string_view kAnswer = "successful";
//
//     std::string PlayerId;
//     std::string ClanId;
//
//     std::string_view Problem() const { return NeedsAll({PlayerId, ClanId}); }
//     Signature Signed() const { return ByPlayer(PlayerId, PlayerId + ClanId); }
//     void Describe(Engine::Fields& field) {
//       field("player_id", PlayerId);
//       field("clan_id", ClanId);
//     }
//   };
//
// The game asks with AskServer (ServerAccess.h), the server answers with a function that takes the record
// (server/SharedCommand.h). A command may also have:
//
//   Problem()       why it can't be sent, or be done; empty if it can
//   AsksNothing()   whether the answer is known to be empty, as for a list of no players: nothing is sent
//   kTimeLimit      in seconds; 10 without it
//
// and an answer IsComplete(), if something has to be in it. Fields go in the order in which they are
// described; an optional one without a value is not sent, nor is an empty list.
namespace Quenvale::GameCore::Networking {

// Shows that the sender knows some secrets. What is sent is a digest over these texts around a random key,
// the private key of the player, if one is named, and the server's secret.
struct Signature {
  std::string beforeRandomKey;
  std::string afterRandomKey;
  std::optional<std::string> player;
  bool isNeeded = true;

  std::string Text(const std::string& randomKey, const std::string& playerKey,
                   const std::string& secret) const {
    return beforeRandomKey + randomKey + afterRandomKey + playerKey + secret;
  }
};

// Of commands that everybody may ask.
inline Signature Unsigned() {
  return {.isNeeded = false};
}

template <class Record>
concept ServerCommand = Engine::Described<Record> && requires(const Record& record) {
  typename Record::Answer;
  { Record::kName } -> std::convertible_to<std::string_view>;
  { record.Signed() } -> std::same_as<Signature>;
};

// Only for Describe: a text that is sent unless it is empty.
void UnlessEmpty(Engine::Fields& field, std::string_view name, std::string& text);
// Whatever else a game wants to tell, by the names that it gives.
void AllMembers(Engine::Fields& field, const Engine::Json& object);
// The signature and what all commands carry follow the command's own fields, unless it says where they go.
void SignatureHere(Engine::Fields& field);
void CommonFieldsHere(Engine::Fields& field);

// A record's fields as a form has them, and back: yes and no are 1 and 0, lists of records "name[0][field]".
Engine::Json ToForm(const Engine::Json& record);
Engine::Json FromForm(const Engine::HttpFields& form);

template <ServerCommand Command>
std::string_view ProblemOf(const Command& command) {
  if constexpr (requires { command.Problem(); }) return command.Problem();
  return {};
}

// False if the response is of another form, or lacks what has to be there. What it leaves out keeps what the
// answer had before.
template <ServerCommand Command>
bool ReadAnswer(const Engine::Json& response, typename Command::Answer& answer) {
  using Answer = typename Command::Answer;
  if constexpr (std::same_as<Answer, bool>) {
    answer = response[Command::kAnswer].ToBool();  // what is no yes is a no
    return true;
  } else {
    if (!response.IsObject()) return false;
    if constexpr (requires { Command::kAnswer; }) {
      Engine::ReadTolerantly(response[Command::kAnswer], answer);
    } else {
      Engine::ReadTolerantly(response, answer);
    }
    if constexpr (requires { answer.IsComplete(); }) return answer.IsComplete();
    if constexpr (requires { answer.get(); }) return answer != nullptr;
    return true;
  }
}

template <ServerCommand Command>
Engine::Json WriteAnswer(const typename Command::Answer& answer) {
  if constexpr (requires { Command::kAnswer; }) {
    return Engine::Json::Object({{std::string(Command::kAnswer), Engine::ToJson(answer)}});
  } else {
    return Engine::ToJson(answer);
  }
}

}  // namespace Quenvale::GameCore::Networking
