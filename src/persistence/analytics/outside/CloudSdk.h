#pragma once

#include <string>

#include "data/Json.h"

namespace Quenvale::GameCore::Features::Analytics {

// The calls of the service for cloud analytics. It is not connected: they go to the journal.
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
