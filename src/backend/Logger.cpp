#include "backend/Logger.h"

#include <fmt/format.h>

#include "application/Application.h"
#include "core/results/Logger.h"
#include "text/Pattern.h"

namespace Quenvale::GameCore::General::Logger {
namespace {

constexpr std::string_view kLoggerTag = "VORN:";

struct Verbosity {
  bool isVerbose = false;
};

bool IsVerbose() {
  return Engine::The<Verbosity>().isVerbose;
}

}  // namespace

void SetVerbose(bool verbose) {
  Engine::The<Verbosity>().isVerbose = verbose;
}

void LogMessage(std::string_view message) {
  if (IsVerbose()) GameCore::Logger::Log(kLoggerTag, message);
}

void LogError(std::int64_t code, std::string_view message) {
  LogMessage(fmt::format("Error: code: {} message: {}", code, message));
}

void LogRequest(std::string_view command, Engine::Json data) {
  if (!IsVerbose()) return;
  if (data.IsObject()) data.Remove("vorn_key");
  // Objects that are sent as texts are easier to read without their quotes.
  std::string text = data.Text();
  std::erase(text, '\\');
  text = Engine::Pattern(R"re("(?=\{)|(?<=\})")re").Replace(text, "");
  LogMessage(fmt::format("WEB-Request: command: {} parameters: {}", command, text));
}

}  // namespace Quenvale::GameCore::General::Logger
