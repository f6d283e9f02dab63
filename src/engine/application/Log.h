#pragma once

#include <fstream>
#include <functional>
#include <mutex>
#include <string_view>

namespace Engine {

enum class LogLevel { Info, Warning, Error };

// The program's log: one line an entry, to standard error and to "log.txt" in the data folder. Every thread
// may write to it, and writing never fails.
class Log {
 public:
  static void Info(std::string_view tag, std::string_view message) noexcept;
  static void Warning(std::string_view tag, std::string_view message) noexcept;
  static void Error(std::string_view tag, std::string_view message) noexcept;

  // Logs the exception that is being handled; for the places at which an error must not stop the frame.
  static void CaughtError(std::string_view place) noexcept;

  // The one switch: off, nothing is written.
  void SetEnabled(bool enabled);

  // Tests listen here; what is listened to is still written.
  std::function<void(LogLevel level, std::string_view tag, std::string_view message)> listener;

 private:
  static void Write(LogLevel level, std::string_view tag, std::string_view message) noexcept;
  void WriteToFile(std::string_view line);

  // Recursive, because a listener may do what logs.
  std::recursive_mutex mutex;
  bool enabled = true;
  bool opened = false;  // or tried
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
