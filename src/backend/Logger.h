#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "data/Json.h"

// The backend client's own log: nothing is written unless its settings ask for it, and the API key never is.
namespace Quenvale::GameCore::General::Logger {

void SetVerbose(bool verbose);

void LogMessage(std::string_view message);
void LogError(std::int64_t code, std::string_view message);
// `data` is the request's fields, or its answer.
void LogRequest(std::string_view command, Engine::Json data);

}  // namespace Quenvale::GameCore::General::Logger
