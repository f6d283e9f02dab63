#pragma once

#include <string>

#include "data/Json.h"

namespace Quenvale::GameCore {

// Properties that the analytics add to an event by themselves.
struct AdditionalProps {
  bool day = false;             // "day": whole days since the first launch
  bool currentSession = false;  // "session": the number of sessions
  bool country = false;         // "country": the device's region
};

class IAnalyticsAdapter {
 public:
  virtual ~IAnalyticsAdapter() = default;
  // `data` is an object with the event's parameters.
  virtual void PostEvent(const std::string& eventName, const Engine::Json& data,
                         const AdditionalProps& additionalProps = {}) = 0;
  virtual void AddUserProfileCounter(const std::string& attributeKey, double delta) = 0;
  virtual void AddStringToUserProfile(const std::string& key, const std::string& value) = 0;
  virtual void AddBoolToUserProfile(const std::string& key, bool value) = 0;
  virtual void AddNumberToUserProfile(const std::string& key, double number) = 0;
};

}  // namespace Quenvale::GameCore
