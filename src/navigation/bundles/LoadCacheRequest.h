#pragma once

#include <cstddef>
#include <memory>
#include <optional>
#include <vector>

#include "navigation/bundles/BundleInfo.h"
#include "scene/Component.h"

namespace Quenvale::Bundler {

// Brings a list of bundles into the cache, one after the other, and ends at the first that fails. Made with
// std::make_shared.
class LoadCacheRequest final : public std::enable_shared_from_this<LoadCacheRequest> {
 public:
  // The loading stops if the object of `behaviour` is deactivated.
  LoadCacheRequest(Engine::Component& behaviour, std::vector<BundleInfoRef> infoList)
      : behaviour(behaviour), infoList(std::move(infoList)) {}

  // Only the first call starts the loading. Dispose prevents a later start, but stops nothing.
  Engine::Routine Load();
  void Dispose();

  std::int32_t Count() const { return static_cast<std::int32_t>(infoList.size()); }
  std::int32_t Current() const { return current; }           // index of the bundle that is loading
  float CurrentProgress() const { return currentProgress; }  // of that bundle
  bool IsSuccess() const { return isSuccess; }
  bool IsFailed() const { return isFailed; }
  bool IsFinished() const { return isSuccess || isFailed; }

 private:
  static Engine::Task<> FillCache(std::shared_ptr<LoadCacheRequest> self);

  Engine::Ref<Engine::Component> behaviour;
  std::vector<BundleInfoRef> infoList;
  std::optional<Engine::Routine> operation;
  bool disposed = false;
  std::int32_t current = 0;
  float currentProgress = 0;
  bool isSuccess = false;
  bool isFailed = false;
};

}  // namespace Quenvale::Bundler
