#pragma once

#include <cmath>
#include <concepts>
#include <string>
#include <string_view>
#include <utility>

#include "libs/network/ServerCommand.h"
#include "server/Module.h"
#include "server/Request.h"
#include "text/Numbers.h"

// How a server answers the commands that it shares with the game (libs/network/ServerCommand.h). A function
// takes the command, which is already checked for completeness and signature, and returns its answer:
//
//   bool Leave(const LeaveClan& asked, const Request& request) { ... }
//
//   const Module clans("/clans", kTables, {Shared<Leave, &ServerKeys::clanSecret>()});
namespace Quenvale::HomeServer {

using GameCore::Networking::ServerCommand;

// A form has only texts. Turns them into bools where the record has some, and refuses wrong numbers.
inline Engine::Json WithKindsOf(const Engine::Json& record, Engine::Json form) {
  for (const auto& [name, value] : record.Members()) {
    const std::string text = form[name].ToString();
    if (!form.Has(name)) continue;
    if (value.IsBoolean()) form.Set(name, text == "1");
    const auto number = value.IsNumber() ? Engine::ParseDouble(text) : 0;
    if (!number || !std::isfinite(*number)) {
      throw Refusal(ErrorCode::WrongField, "The field \"" + name + "\" is no number");
    }
  }
  return form;
}

template <ServerCommand Command>
Command ReadFields(const Engine::HttpFields& fields) {
  const Engine::Json form = GameCore::Networking::FromForm(fields);
  Command command;
  Engine::ReadTolerantly(form, command);
  Engine::ReadTolerantly(WithKindsOf(Engine::ToJson(command), form), command);
  return command;
}

// Refuses the request if the command is incomplete or its signature is wrong.
template <ServerCommand Command>
Command ReadCommand(const Request& request, const std::string& secret) {
  const auto command = ReadFields<Command>(request.call.fields);
  const std::string problem(GameCore::Networking::ProblemOf(command));
  if (!problem.empty()) throw Refusal(ErrorCode::WrongField, problem);
  if (const auto signature = command.Signed(); signature.isNeeded) {
    const std::string playerKey = signature.player ? request.PrivateKeyOf(*signature.player) : "";
    request.CheckSignature(signature.Text(request["rand_key"].ToString(), playerKey, secret),
                           signature.player ? ErrorCode::UnknownPlayer : ErrorCode::WrongSignature);
    if (signature.player) request.KeepVisitOf(*signature.player);
  }
  return command;
}

template <class Result, ServerCommand Command>
Answer AnswerCommand(Result (*answer)(const Command&, const Request&), const Request& request,
                     const std::string& secret) {
  const Command command = ReadCommand<Command>(request, secret);
  if constexpr (std::same_as<Result, Answer>) {
    return answer(command, request);
  } else {
    return GameCore::Networking::WriteAnswer<Command>(answer(command, request));
  }
}

template <class Result, ServerCommand Command>
constexpr std::string_view NameOfCommand(Result (*)(const Command&, const Request&)) {
  return Command::kName;
}

// An entry for the list of a module's commands.
template <auto answer, std::string GameCore::ServerKeys::* secret>
constexpr std::pair<std::string_view, Module::Command> Shared() {
  return {NameOfCommand(answer),
          [](const Request& request) { return AnswerCommand(answer, request, request.setup.keys.*secret); }};
}

}  // namespace Quenvale::HomeServer
