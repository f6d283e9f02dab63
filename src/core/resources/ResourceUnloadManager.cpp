#include "core/resources/ResourceUnloadManager.h"

#include <vector>

#include "application/Application.h"
#include "pictures/Sprite.h"

namespace Quenvale::GameCore {
namespace {

struct Unloading {
  bool requested = false;
  std::vector<Engine::Lifetime::Watch> blockers;
  Engine::Event<> unload;

  void Try() {
    std::erase_if(blockers, [](const auto& blocker) { return !blocker.Alive(); });
    if (!requested || !blockers.empty()) return;
    requested = false;
    unload.Raise();
    Engine::The<Engine::Pictures>().ReleaseUnusedNow();
  }
  void Unblock(const Engine::Lifetime& blocker) {
    std::erase_if(blockers, [watch = blocker.GetWatch()](const auto& other) { return other.SameAs(watch); });
  }
};

}  // namespace

void ResourceUnloadManager::RequestUnload() {
  auto& unloading = Engine::The<Unloading>();
  unloading.requested = true;
  unloading.Try();
}

void ResourceUnloadManager::BlockUnload(const Engine::Lifetime& blocker) {
  auto& unloading = Engine::The<Unloading>();
  unloading.Unblock(blocker);  // each blocker counts only once
  unloading.blockers.push_back(blocker.GetWatch());
}

void ResourceUnloadManager::UnblockUnload(const Engine::Lifetime& blocker) {
  auto& unloading = Engine::The<Unloading>();
  unloading.Unblock(blocker);
  unloading.Try();
}

Engine::Event<>& ResourceUnloadManager::Unload() {
  return Engine::The<Unloading>().unload;
}

}  // namespace Quenvale::GameCore
