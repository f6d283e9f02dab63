#include "libs/notifications/NotificationData.h"

#include "application/Guid.h"
#include "application/Log.h"
#include "data/Json.h"

namespace Quenvale::GameCore {

NotificationUserData::NotificationUserData(const std::string& text) {
  try {
    const Engine::Json document = Engine::Json::Parse(text);
    for (const auto& [key, value] : document.Members()) userData[key] = value.ToString();
  } catch (const Engine::JsonError& error) {
    Engine::Log::Warning("Notifications", "Notification data parsing error: " + std::string(error.what()));
  }
}

std::string NotificationUserData::ToString() const {
  Engine::Json document = Engine::Json::Object();
  for (const auto& [key, value] : userData) document.Set(key, value);
  return document.Text();
}

NotificationData::NotificationData(NotificationUserData data, std::string id)
    : id(id.empty() ? Engine::NewGuid() : std::move(id)), data(std::move(data)) {}

}  // namespace Quenvale::GameCore
