#include "persistence/analytics/outside/SocialNetworkSdk.h"

#include <utility>

#include "application/Application.h"
#include "frame/Wait.h"
#include "persistence/analytics/outside/EventJournal.h"

namespace Quenvale::GameCore::Features::Analytics {
namespace {

constexpr std::string_view kSocialNetworkService = "social network";

}  // namespace

void SocialNetworkSdk::Initialize(Block<> onComplete) {
  Engine::Detach(InitializeAsync(std::move(onComplete)));
}

Engine::Task<> SocialNetworkSdk::InitializeAsync(Block<> onComplete) {
  co_await Engine::NextFrame();
  initialized = true;
  onComplete();
}

void SocialNetworkSdk::SetAdvertiserTrackingEnabled(bool enabled) {
  Engine::The<EventJournal>().Write(kSocialNetworkService,
                                    Engine::Json::Object({{"advertiserTracking", enabled}}));
}

void SocialNetworkSdk::ActivateApp() {
  Engine::The<EventJournal>().WriteEvent(kSocialNetworkService, "activate_app");
}

void SocialNetworkSdk::LogAppEvent(const std::string& name, const Engine::Json& parameters) {
  Engine::The<EventJournal>().WriteEvent(kSocialNetworkService, name, parameters);
}

void SocialNetworkSdk::LogPurchase(double amount, const std::string& currency,
                                   const Engine::Json& parameters) {
  const auto purchase = Engine::Json::Object({{"amount", amount}, {"currency", currency}});
  Engine::The<EventJournal>().Write(
      kSocialNetworkService, Engine::Json::Object({{"purchase", purchase}, {"parameters", parameters}}));
}

}  // namespace Quenvale::GameCore::Features::Analytics
