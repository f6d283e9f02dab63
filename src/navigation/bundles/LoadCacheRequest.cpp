#include "navigation/bundles/LoadCacheRequest.h"

#include "frame/Wait.h"
#include "navigation/bundles/LoadBundleRequest.h"

namespace Quenvale::Bundler {

Engine::Routine LoadCacheRequest::Load() {
  if (disposed) return {};
  if (!operation) operation = behaviour->Run(FillCache(shared_from_this()));
  return *operation;
}

void LoadCacheRequest::Dispose() {
  operation.reset();
  disposed = true;
}

Engine::Task<> LoadCacheRequest::FillCache(std::shared_ptr<LoadCacheRequest> self) {
  for (self->current = 0; self->current < self->Count(); ++self->current) {
    self->currentProgress = 0;
    const BundleInfoRef info = self->infoList[static_cast<std::size_t>(self->current)];
    const auto request = std::make_shared<LoadBundleRequest>(*self->behaviour, info);
    request->Load();
    while (true) {
      co_await Engine::NextFrame();
      if (request->IsFinished()) break;
      self->currentProgress = request->Progress();
    }
    self->isFailed = request->IsFailed();
    if (self->isFailed) co_return;
    request->ProxyBundle()->Unload(true);
    co_await Engine::NextFrame();
  }
  self->isSuccess = true;
}

}  // namespace Quenvale::Bundler
