#include "persistence/analytics/SocialNetworkService.h"

#include <utility>

#include "application/Application.h"
#include "application/Log.h"
#include "core/results/DelegateUtils.h"
#include "persistence/analytics/outside/SocialNetworkSdk.h"

namespace Quenvale::GameCore::Features::Analytics {

SocialNetworkService& SocialNetworkService::Instance() {
  return Engine::The<SocialNetworkService>();
}

bool SocialNetworkService::Initialized() const {
  return Engine::The<SocialNetworkSdk>().IsInitialized();
}

void SocialNetworkService::InitAndRun(Block<> onInitFinish) {
  if (Initialized()) return DelegateUtils::SafeInvoke(onInitFinish);
  subscribers.push_back(std::move(onInitFinish));
  StartSdk();
}

void SocialNetworkService::StartSdk() {
  if (initializing) return;
  initializing = true;
  Engine::The<SocialNetworkSdk>().Initialize([this] {
    initializing = false;
    RunSubscribers();
  });
}

void SocialNetworkService::RunSubscribers() {
  for (const auto& subscriber : std::exchange(subscribers, {})) {
    Engine::Guarded("social network", [&] { DelegateUtils::SafeInvoke(subscriber); });
  }
}

}  // namespace Quenvale::GameCore::Features::Analytics
