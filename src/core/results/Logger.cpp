#include "core/results/Logger.h"

#include "application/Application.h"
#include "application/Log.h"

namespace Quenvale::GameCore {

void Logger::Log(std::string_view logTag, std::string_view message) {
  Engine::Log::Info(logTag, message);
}
void Logger::Warning(std::string_view logTag, std::string_view message) {
  Engine::Log::Warning(logTag, message);
}
void Logger::Error(std::string_view logTag, std::string_view message) {
  Engine::Log::Error(logTag, message);
}

void Logger::Exception(std::string_view exceptionMessage) {
  const auto& reporter = Engine::The<CrashReporter>();
  if (reporter.Report) reporter.Report(exceptionMessage);
  Error("Exception", exceptionMessage);
}

void Logger::Exception(const std::exception& exception) {
  Exception(std::string_view(exception.what()));
}

}  // namespace Quenvale::GameCore
