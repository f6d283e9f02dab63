#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>

namespace Quenvale::GameCore {

// The log for code above the engine. The tag is normally the name of the class or feature.
namespace Logger {

void Log(std::string_view logTag, std::string_view message);
void Warning(std::string_view logTag, std::string_view message);
void Error(std::string_view logTag, std::string_view message);

// Logs an error, and reports it to the crash reporter.
void Exception(std::string_view exceptionMessage);
void Exception(const std::exception& exception);

}  // namespace Logger

// An external service for crash reports can set `Report`.
struct CrashReporter {
  std::function<void(std::string_view message)> Report;
  std::string userId;
};

}  // namespace Quenvale::GameCore
