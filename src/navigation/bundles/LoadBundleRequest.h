#pragma once

#include <memory>
#include <optional>

#include "navigation/bundles/BundleInfo.h"
#include "navigation/bundles/IBundleProxy.h"
#include "scene/Component.h"

namespace Quenvale::Bundler {

// Loads one bundle for the caller alone, who has to unload it. Made with std::make_shared.
class LoadBundleRequest final : public std::enable_shared_from_this<LoadBundleRequest> {
 public:
  // The loading stops if the object of `behaviour` is deactivated.
  LoadBundleRequest(Engine::Component& behaviour, BundleInfoRef bundleInfo)
      : behaviour(behaviour), bundleInfo(std::move(bundleInfo)) {}

  // Only the first call starts the loading.
  Engine::Routine Load();

  float Progress() const { return progress; }
  bool IsSuccess() const { return isSuccess; }
  bool IsFailed() const { return isFailed; }
  bool IsFinished() const { return isSuccess || isFailed; }
  const BundleProxyRef& ProxyBundle() const { return proxy; }  // null unless it succeeded

 private:
  static Engine::Task<> Download(std::shared_ptr<LoadBundleRequest> self);

  Engine::Ref<Engine::Component> behaviour;
  BundleInfoRef bundleInfo;
  BundleProxyRef proxy;
  std::optional<Engine::Routine> operation;
  float progress = 0;
  bool isSuccess = false;
  bool isFailed = false;
};

}  // namespace Quenvale::Bundler
