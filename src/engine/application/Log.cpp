#include "application/Log.h"

#include <fmt/chrono.h>
#include <fmt/format.h>

#include <chrono>
#include <cstdio>
#include <exception>
#include <filesystem>
#include <string>

#include "application/Application.h"
#include "data/Files.h"

namespace Engine {
namespace {

// Runs add to the same file until it is this large; the next one begins it anew.
constexpr std::uintmax_t kLargestFile = 1 << 20;

std::string_view NameOf(LogLevel level) {
  constexpr std::string_view names[] = {"info", "warning", "error"};
  return names[static_cast<std::size_t>(level)];
}

std::string LineOf(LogLevel level, std::string_view tag, std::string_view message) {
  std::string line = fmt::format("{} {}{}{}", NameOf(level), tag, tag.empty() ? "" : ": ", message);
  // Texts from outside can't pass for entries of their own.
  for (char& character : line) {
    if (static_cast<unsigned char>(character) < 0x20) character = ' ';
  }
  return line + '\n';
}

}  // namespace

void Log::Info(std::string_view tag, std::string_view message) noexcept {
  Write(LogLevel::Info, tag, message);
}
void Log::Warning(std::string_view tag, std::string_view message) noexcept {
  Write(LogLevel::Warning, tag, message);
}
void Log::Error(std::string_view tag, std::string_view message) noexcept {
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

void Log::SetEnabled(bool newEnabled) {
  const std::lock_guard lock(mutex);
  enabled = newEnabled;
}

void Log::Write(LogLevel level, std::string_view tag, std::string_view message) noexcept {
  try {
    if (!Application::Exists()) {
      std::fputs(LineOf(level, tag, message).c_str(), stderr);
      return;
    }
    Log& log = The<Log>();
    const std::lock_guard lock(log.mutex);
    if (!log.enabled) return;
    const std::string line = LineOf(level, tag, message);
    std::fputs(line.c_str(), stderr);
    if (log.listener) log.listener(level, tag, message);
    log.WriteToFile(line);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "error [Log] %s\n", error.what());
  } catch (...) {
    std::fputs("error [Log] A listener failed\n", stderr);
  }
}

void Log::WriteToFile(std::string_view line) {
  if (!opened) {
    opened = true;
    const std::filesystem::path path = DataFolder() / "log.txt";
    std::error_code missing;
    const bool full = std::filesystem::file_size(path, missing) >= kLargestFile && !missing;
    file.open(path, full ? std::ios::trunc : std::ios::app);
  }
  if (!file.is_open()) return;
  const auto now = std::chrono::floor<std::chrono::seconds>(std::chrono::system_clock::now());
  file << fmt::format("{:%Y-%m-%d %H:%M:%S} ", now) << line << std::flush;
}

}  // namespace Engine
