#pragma once

#include <functional>
#include <source_location>
#include <string>
#include <string_view>
#include <vector>

#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::DebugMode {

// Something that is hard to reach in the running game, such as a dialog that few players ever see, or a
// function that nothing calls yet. Developers start it from the list on the debug page, or with the script
// command "raise NAME". Define a constant to add an entry to the list, for an alert next to its view:
//
//   const DebugEntry entry("payment", [] {
//     RaiseAlert(std::make_shared<PurchaseConfirmationAlert>(50, Block<>(), FailBlock()));
//   });
class DebugEntry {
 public:
  DebugEntry(std::string name, std::function<void()> raise,
             std::source_location place = std::source_location::current());
  DebugEntry(const DebugEntry&) = delete;

  static std::vector<const DebugEntry*> All();  // sorted by name
  static const DebugEntry* Find(std::string_view name);

  std::string name;
  std::function<void()> raise;
  std::source_location place;
};

// For entries: shows an alert. Give it made-up content, and answers that change nothing in the game.
using Alerts::RaiseAlert;
// For entries: shows the result of a call as a notification.
void TellResult(const std::string& result);

}  // namespace Quenvale::GameCore::Features::DebugMode
