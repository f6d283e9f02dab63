#pragma once

#include <string_view>
#include <utility>

#include "server/SharedCommand.h"
#include "server/clans/ClanScores.h"
#include "server/clans/Residents.h"
#include "server/clans/events/ClanBattle.h"

namespace Quenvale::HomeServer {

// Like Shared, but brings battles, residents and yesterday's places up to date before each answer.
template <auto answer>
constexpr std::pair<std::string_view, Module::Command> clanCommand = {
    NameOfCommand(answer), [](const Request& request) {
      LetBattleGoOn(request);
      LetResidentsLive(request);
      KeepPlacesOfYesterday(request);
      return AnswerCommand(answer, request, request.setup.keys.clanSecret);
    }};

}  // namespace Quenvale::HomeServer
