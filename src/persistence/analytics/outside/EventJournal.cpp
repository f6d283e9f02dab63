#include "persistence/analytics/outside/EventJournal.h"

#include <cstdint>
#include <fstream>
#include <system_error>
#include <utility>

#include "application/Application.h"
#include "data/FileWorker.h"
#include "data/Files.h"
#include "frame/Clock.h"

namespace Quenvale::GameCore::Features::Analytics {
namespace {

namespace fs = std::filesystem;

// Runs on the file worker's thread. The empty result is only there for FileWorker::Ask.
std::string AddLine(const fs::path& path, const std::string& line) {
  std::error_code missing;
  const std::uintmax_t size = fs::file_size(path, missing);
  if (!missing && size + line.size() > EventJournal::kLargestFile) {
    fs::rename(path, fs::path(path).replace_extension(".old.jsonl"));
  }
  std::ofstream file(path, std::ios::app | std::ios::binary);
  file << line << std::flush;
  if (!file) throw Engine::FileError("add to", path, "the line was not written");
  return {};
}

}  // namespace

EventJournal::EventJournal() : path(Engine::DataFolder() / "analytics.jsonl") {}

void EventJournal::Write(std::string_view service, const Engine::Json& entry) {
  const auto time = static_cast<std::int64_t>(Engine::The<Engine::Clock>().UnixTime());
  Engine::Json line = Engine::Json::Object({{"time", time}, {"service", service}});
  for (const auto& [name, value] : entry.Members()) line.Set(name, value);
  Engine::The<Engine::FileWorker>().Ask(
      [path = path, text = line.Text() + '\n'] { return AddLine(path, text); });
}

void EventJournal::WriteEvent(std::string_view service, const std::string& name,
                              const Engine::Json& parameters) {
  Write(service, Engine::Json::Object({{"event", name}, {"parameters", parameters}}));
}

}  // namespace Quenvale::GameCore::Features::Analytics
