#include "persistence/analytics/outside/CloudSdk.h"

#include "application/Application.h"
#include "persistence/analytics/outside/EventJournal.h"

namespace Quenvale::GameCore::Features::Analytics {
namespace {

constexpr std::string_view kCloudService = "cloud";

}  // namespace

void CloudSdk::LogEvent(const std::string& name, const Engine::Json& parameters) {
  Engine::The<EventJournal>().WriteEvent(kCloudService, name, parameters);
}

void CloudSdk::SetUserProperty(const std::string& key, const std::string& text) {
  const auto property = Engine::Json::Object({{"key", key}, {"value", text}});
  Engine::The<EventJournal>().Write(kCloudService, Engine::Json::Object({{"userProperty", property}}));
}

void CloudSdk::SetUserId(const std::string& id) {
  Engine::The<EventJournal>().Write(kCloudService, Engine::Json::Object({{"userId", id}}));
}

}  // namespace Quenvale::GameCore::Features::Analytics
