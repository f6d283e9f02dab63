#pragma once

#include <algorithm>
#include <functional>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

#include "frame/Task.h"
#include "frame/Wait.h"
#include "libs/catalog/CatalogObjectAsset.h"

namespace Emberfield::Services::Router {

// The screens that a router has made, by the ids of their routes. Closed screens are kept for a while.
template <class Container>
class ScreenCache {
 public:
  // Null if there is no such screen.
  Engine::Ref<Container> Find(const std::string& routId) const {
    const auto found = screens.find(routId);
    return found == screens.end() ? Engine::Ref<Container>() : found->second.container;
  }
  void Add(const std::string& routId, Engine::Ref<Container> container,
           Quenvale::GameCore::CatalogObjectAsset asset) {
    screens.insert_or_assign(routId, Loaded{std::move(container), std::move(asset)});
  }

  Engine::Task<> ReleaseAll() {
    std::vector<Engine::Task<>> releases;
    for (auto& [id, loaded] : std::exchange(screens, {})) releases.push_back(loaded.asset.ReleaseAsync());
    return Engine::All(std::move(releases));
  }

  // Deletes screens that were closed at least `maxLifeTime` ago, the most recently closed first, but at most
  // `releaseCount`. Does nothing if there are no more than `maxContainerCount` screens.
  template <class Buffer, class Time>
  void ReleaseOld(const Buffer& buffer, Time now) {
    if (std::ssize(screens) <= buffer.maxContainerCount) return;
    std::vector<std::pair<Time, std::string>> old;
    for (const auto& [id, loaded] : screens) {
      const auto& container = loaded.container;
      if (!container || !container->IsDeactive()) continue;
      if (now - container->DeactiveTime() >= buffer.maxLifeTime)
        old.emplace_back(container->DeactiveTime(), id);
    }
    std::ranges::sort(old, std::greater());
    if (std::ssize(old) > buffer.releaseCount) old.resize(static_cast<std::size_t>(buffer.releaseCount));
    for (const auto& [time, id] : old) screens.extract(id).mapped().asset.Release();
  }

 private:
  struct Loaded {
    Engine::Ref<Container> container;
    Quenvale::GameCore::CatalogObjectAsset asset;
  };
  std::unordered_map<std::string, Loaded> screens;
};

}  // namespace Emberfield::Services::Router
