/*
 * Hands events and profile values straight to the cloud SDK and keeps no state between calls.
 * Events with parameters are first filtered by name, then reduced to texts and numbers.
 */
#include "persistence/analytics/CloudAnalytics.h"

#include "application/Application.h"
#include "core/results/Logger.h"
#include "persistence/analytics/outside/CloudSdk.h"

namespace Quenvale::GameCore::Features::Analytics {
namespace {

using Engine::Json;

const Engine::SettingsType<CloudAnalytics> cloudAnalyticsType;

CloudSdk& Cloud() {
  return Engine::The<CloudSdk>();
}

// Turns null into the text "null" and leaves out booleans, arrays and objects: {"day": "3", "won":
// true, "id": null} becomes {"day": "3", "id": "null"}.
Json TextsAndNumbers(const Json& parameters) {
  Json result = Json::Object();
  for (const auto& [key, value] : parameters.Members()) {
    if (value.IsNull()) result.Set(key, "null");
    if (value.IsString() || value.IsNumber()) result.Set(key, value);
  }
  return result;
}

}  // namespace

void CloudAnalytics::SendEvent(const std::string& name, const Json& parameters) {
  if (name == "purchase") return;
  if (name == "Post install") {
    // The event goes out under a second name too, before the original one. The call recurses just
    // once, since the new name matches neither test above.
    SendEvent("post_install_nimbara", parameters);
    Logger::Log("CloudAnalytics", "Nimbara post install sent");
  }
  Cloud().LogEvent(name, TextsAndNumbers(parameters));
}
void CloudAnalytics::SendEvent(const std::string& name) {
  Cloud().LogEvent(name);
}

void CloudAnalytics::AddStringToUserProfile(const std::string& key, const std::string& text) {
  Cloud().SetUserProperty(key, text);
}
void CloudAnalytics::AddBoolToUserProfile(const std::string& key, bool flag) {
  Cloud().SetUserProperty(key, flag ? "true" : "false");
}
void CloudAnalytics::SetUserProfileId(const std::string& id) {
  Cloud().SetUserId(id);
}

}  // namespace Quenvale::GameCore::Features::Analytics
