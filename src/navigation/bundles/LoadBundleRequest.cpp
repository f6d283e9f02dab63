#include "navigation/bundles/LoadBundleRequest.h"

#include "core/results/Logger.h"
#include "frame/Wait.h"
#include "navigation/bundles/BundleDownload.h"

namespace Quenvale::Bundler {

Engine::Routine LoadBundleRequest::Load() {
  if (!operation) operation = behaviour->Run(Download(shared_from_this()));
  return *operation;
}

// Takes at least one frame: otherwise a caller that always tries again after a failure would never return.
Engine::Task<> LoadBundleRequest::Download(std::shared_ptr<LoadBundleRequest> self) {
  const BundleDownload download(*self->bundleInfo);
  do {
    self->progress = download.Progress();
    co_await Engine::NextFrame();
  } while (!download.IsDone());

  self->proxy = download.Bundle();
  self->isSuccess = download.Error().empty();
  self->isFailed = !self->isSuccess;
  if (self->isFailed) GameCore::Logger::Error("Bundler", download.Error());
}

}  // namespace Quenvale::Bundler
