#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>

namespace Quenvale::GameCore {

// The log of everything above the engine. The tag is normally the name of the class or feature.
namespace Logger {

void Log(std::string_view logTag, std::string_view message);
void Warning(std::string_view logTag, std::string_view message);
void Error(std::string_view logTag, std::string_view message);

// Reports to the crash reporter, as something that did not end the program, and logs an error.
void Exception(std::string_view exceptionMessage);
void Exception(const std::exception& exception);

}  // namespace Logger

// Where crash reports go. Here that is the log; an outside service takes this place.
struct CrashReporter {
  std::function<void(std::string_view message)> Report;
  std::string userId;
};

}  // namespace Quenvale::GameCore
