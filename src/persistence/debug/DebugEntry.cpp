#include "persistence/debug/DebugEntry.h"

#include <map>
#include <stdexcept>

#include "core/host/QVGC.h"
#include "data/TypeRegister.h"
#include "script/ScriptCommand.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Quenvale::GameCore::Features::DebugMode {
namespace {

// Filled before main begins, and only read from then on.
std::map<std::string, const DebugEntry*, std::less<>>& Entries() {
  static std::map<std::string, const DebugEntry*, std::less<>> entries;
  return entries;
}

Engine::Task<> Raise(std::string name) {
  if (!QVGC::Features()) throw std::runtime_error("the game is not there yet");
  const DebugEntry* entry = DebugEntry::Find(name);
  if (!entry) {
    std::string names;
    for (const DebugEntry* known : DebugEntry::All()) names += "\n  " + known->name;
    throw std::runtime_error("the debug page has no \"" + name + "\", but" + names);
  }
  entry->raise();
  co_return;
}

const Engine::ScriptCommand raise("raise", "NAME: does what the list on the debug page has under that name",
                                  Raise);

}  // namespace

DebugEntry::DebugEntry(std::string name, std::function<void()> raise, std::source_location place)
    : name(std::move(name)), raise(std::move(raise)), place(place) {
  const auto [entry, isNew] = Entries().emplace(this->name, this);
  if (!isNew) Engine::StopForDoubleEntry("debug entry " + this->name, entry->second->place, place);
}

std::vector<const DebugEntry*> DebugEntry::All() {
  std::vector<const DebugEntry*> all;
  for (const auto& [name, entry] : Entries()) all.push_back(entry);
  return all;
}

const DebugEntry* DebugEntry::Find(std::string_view name) {
  const auto found = Entries().find(name);
  return found != Entries().end() ? found->second : nullptr;
}

void TellResult(const std::string& result) {
  QVGC::Features()->GetFeature<Notifications::NotificationsFeature>().ShowNotification(
      Notifications::NotificationType::Information, result);
}

}  // namespace Quenvale::GameCore::Features::DebugMode
