#pragma once

#include <string>

#include "data/Json.h"

namespace Quenvale::GameCore::Features::Analytics {

// Stands for the SDK of the cloud analytics service, which isn't connected yet: all calls go to the
// EventJournal.
class CloudSdk {
 public:
  // Parameters of which the service itself knows the meaning.
  static constexpr const char* kValue = "value";
  static constexpr const char* kCurrency = "currency";

  // Parameters are texts and numbers.
  void LogEvent(const std::string& name, const Engine::Json& parameters = {});
  void SetUserProperty(const std::string& key, const std::string& text);
  void SetUserId(const std::string& id);
};

}  // namespace Quenvale::GameCore::Features::Analytics
