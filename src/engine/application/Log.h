#pragma once

#include <exception>
#include <filesystem>
#include <fstream>
#include <functional>
#include <string>
#include <string_view>

namespace Engine {

enum class LogLevel { Info, Warning, Error };

// The program's log: one line an entry, to standard error and to "log.txt" in the data folder.
class Log {
 public:
  Log();

  static void Info(std::string_view tag, std::string_view message);
  static void Warning(std::string_view tag, std::string_view message);
  static void Error(std::string_view tag, std::string_view message);

  // Logs the exception that is being handled; for the places at which an error must not stop the frame.
  static void CaughtError(std::string_view place) noexcept;

  // The one switch: off, nothing is written.
  void SetEnabled(bool enabled);

  // Tests listen here; what is listened to is still written.
  std::function<void(LogLevel level, std::string_view tag, std::string_view message)> listener;

 private:
  static void Write(LogLevel level, std::string_view tag, std::string_view message);

  bool enabled = true;
  std::ofstream file;
};

// Runs one step of a longer course; its error is logged with the place, and the course goes on.
template <class Step>
void Guarded(std::string_view place, Step&& step) {
  try {
    step();
  } catch (...) {
    Log::CaughtError(place);
  }
}

}  // namespace Engine
