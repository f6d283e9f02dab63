#pragma once

#include <filesystem>
#include <string>
#include <string_view>

#include "data/Json.h"

namespace Quenvale::GameCore::Features::Analytics {

// Stands in for the outside analytics services: keeps what each of them would get, one JSON object a line, in
// "analytics.jsonl" in the data folder. A full file replaces "analytics.old.jsonl". So the latest events are
// always there, and the space has a limit.
class EventJournal {
 public:
  static constexpr std::uintmax_t kLargestFile = 1 << 20;

  EventJournal();

  // Returns at once. The entry is in the file when the program ends, at the latest.
  void Write(std::string_view service, const Engine::Json& entry);
  void WriteEvent(std::string_view service, const std::string& name, const Engine::Json& parameters = {});

  const std::filesystem::path path;
};

}  // namespace Quenvale::GameCore::Features::Analytics
