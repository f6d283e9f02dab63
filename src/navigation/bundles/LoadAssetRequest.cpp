#include "navigation/bundles/LoadAssetRequest.h"

#include "navigation/bundles/LoadBundleRequest.h"

namespace Quenvale::Bundler {

Engine::Routine LoadAssetRequest::Load() {
  if (!operation) operation = behaviour->Run(LoadAsset(shared_from_this()));
  return *operation;
}

Engine::Task<> LoadAssetRequest::LoadAsset(std::shared_ptr<LoadAssetRequest> self) {
  const auto request = std::make_shared<LoadBundleRequest>(*self->behaviour, self->bundleInfo);
  co_await request->Load();
  self->isFailed = !request->IsSuccess();
  if (self->isFailed) co_return;

  const BundleProxyRef bundle = request->ProxyBundle();
  const BundleRequestProxy loading = bundle->LoadAssetAsync(self->assetPath, self->assetType);
  co_await loading;
  self->asset = loading.Asset();
  bundle->Unload(false);
  self->isLoaded = true;
}

}  // namespace Quenvale::Bundler
