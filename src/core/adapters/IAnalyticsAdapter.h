#pragma once

#include <string>

#include "data/Json.h"

namespace Quenvale::GameCore {

// Properties that the analytics add to an event by themselves.
struct AdditionalProps {
  bool day = false;             // "day": whole days of the game's lifetime
  bool currentSession = false;  // "session": how many there were
  bool country = false;         // "country": the device's
};

// Takes what is worth counting: events, and what is known of the player.
class IAnalyticsAdapter {
 public:
  virtual ~IAnalyticsAdapter() = default;
  // The data is an object: a member for each parameter.
  virtual void PostEvent(const std::string& eventName, const Engine::Json& data,
                         const AdditionalProps& additionalProps = {}) = 0;
  virtual void AddUserProfileCounter(const std::string& attributeKey, double delta) = 0;
  virtual void AddStringToUserProfile(const std::string& key, const std::string& value) = 0;
  virtual void AddBoolToUserProfile(const std::string& key, bool value) = 0;
  virtual void AddNumberToUserProfile(const std::string& key, double number) = 0;
};

}  // namespace Quenvale::GameCore
