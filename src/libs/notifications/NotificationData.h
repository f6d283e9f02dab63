#pragma once

#include <map>
#include <string>

namespace Quenvale::GameCore {

// The data that a push message carries besides its text.
class NotificationUserData {
 public:
  // Reads a JSON object. Any other text gives no data; text that isn't JSON is also logged.
  explicit NotificationUserData(const std::string& text);
  explicit NotificationUserData(std::map<std::string, std::string> data) : userData(std::move(data)) {}

  const std::map<std::string, std::string>& UserData() const { return userData; }
  std::string ToString() const;

 private:
  std::map<std::string, std::string> userData;
};

class NotificationData {
 public:
  // An empty `id` is replaced by a new one.
  explicit NotificationData(NotificationUserData data, std::string id = {});

  const std::string& Id() const { return id; }
  const NotificationUserData& Data() const { return data; }

 private:
  std::string id;
  NotificationUserData data;
};

}  // namespace Quenvale::GameCore
