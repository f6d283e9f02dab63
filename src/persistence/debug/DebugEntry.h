#pragma once

#include <functional>
#include <memory>
#include <source_location>
#include <string>
#include <string_view>
#include <vector>

namespace Quenvale::GameCore::Features {

namespace Alerts {
class Alert;
}

namespace DebugMode {

// Something that is hard to reach in the running game: a dialog that few players ever see, a call that nobody
// makes yet. Whoever makes the game raises it from the list on the debug page, or with the script command
// "raise NAME". It enters itself in its own .cpp before main begins, that of an alert beside its view:
//
//   const DebugEntry entry("payment", [] {
//     RaiseAlert(std::make_shared<PurchaseConfirmationAlert>(50, Block<>(), FailBlock()));
//   });
class DebugEntry {
 public:
  DebugEntry(std::string name, std::function<void()> raise,
             std::source_location place = std::source_location::current());
  DebugEntry(const DebugEntry&) = delete;

  static std::vector<const DebugEntry*> All();  // by their names
  static const DebugEntry* Find(std::string_view name);

  std::string name;
  std::function<void()> raise;
  std::source_location place;
};

// What entries do. An alert has made-up content, and its answers change nothing in the game.
void RaiseAlert(std::shared_ptr<Alerts::Alert> alert);
// Tells in a toast what a call has led to.
void TellResult(const std::string& result);

}  // namespace DebugMode
}  // namespace Quenvale::GameCore::Features
