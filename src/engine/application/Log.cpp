#include "application/Log.h"

#include <cstdio>

#include "application/Application.h"

namespace Engine {

Log::Log() = default;

void Log::Info(std::string_view tag, std::string_view message) {
  Write(LogLevel::Info, tag, message);
}
void Log::Warning(std::string_view tag, std::string_view message) {
  Write(LogLevel::Warning, tag, message);
}
void Log::Error(std::string_view tag, std::string_view message) {
  Write(LogLevel::Error, tag, message);
}

void Log::CaughtError(std::string_view place) noexcept {
  try {
    throw;
  } catch (const std::exception& error) {
    Error(place, error.what());
  } catch (...) {
    Error(place, "an error of an unknown kind");
  }
}

void Log::SetEnabled(bool enabled) {
  this->enabled = enabled;
}

void Log::Write(LogLevel, std::string_view tag, std::string_view message) {
  std::fprintf(stderr, "%.*s: %.*s\n", int(tag.size()), tag.data(), int(message.size()), message.data());
}

}  // namespace Engine
