#pragma once

#include <exception>
#include <memory>
#include <string>
#include <utility>

#include "frame/Task.h"
#include "frame/Wait.h"
#include "libs/catalog/CatalogUtils.h"
#include "libs/catalog/ICatalogAsset.h"

namespace Quenvale::GameCore {

// For assets that are released by themselves when nobody holds them any more.
template <class TAsset>
void LetGo(const TAsset&) {}

// A reference to an asset that is loaded on demand, once for all callers, and released again. Copies of a
// loaded reference share its asset.
template <class TAsset, void (*DoRelease)(const TAsset&) = &LetGo<TAsset>>
class BaseCatalogAsset : public ICatalogAsset {
 public:
  BaseCatalogAsset() = default;
  explicit BaseCatalogAsset(std::string address) : address(std::move(address)) {}

  const std::string& AssetGUID() const override { return address; }
  bool RuntimeKeyIsValid() const { return !address.empty(); }
  Engine::Task<bool> Exists() const { return CatalogUtils::AssetExists(address); }

  // The asset; empty if there is no address, or if the wait was cancelled. A failed load throws its error to
  // all who wait for it; the next call tries again.
  Engine::Task<TAsset> LoadAsync(Engine::Wait::MayCancel cancellation = {}) {
    if (!AssetExist() && !IsUnderWay() && RuntimeKeyIsValid()) {
      disposed = released = false;
      handle = std::make_shared<Handle>();
      Engine::Detach(Complete(CreateOperationHandle(), handle));
    }
    return WaitFor(handle, std::move(cancellation));
  }

  Engine::Task<> ReleaseAsync() {
    return End(std::exchange(released, true) ? nullptr : std::exchange(handle, nullptr));
  }
  void Release() { Engine::Detach(ReleaseAsync()); }
  void Dispose() override {
    if (!std::exchange(disposed, true)) Release();
  }

  // Whether the asset is loaded, and still there.
  bool AssetExist() const { return !(Asset() == TAsset{}); }
  TAsset Asset() const { return handle ? handle->asset : TAsset{}; }
  bool Loading() const { return IsUnderWay() && handle->waiting > 0; }
  bool Loaded() const { return handle && handle->isDone && !handle->error; }
  bool Released() const { return released; }
  bool Disposed() const { return disposed; }

 protected:
  virtual Engine::Task<TAsset> CreateOperationHandle() = 0;
  void SetAddress(std::string newAddress) { address = std::move(newAddress); }

 private:
  // One load. It goes on even if nobody waits any more, or if the reference is destroyed.
  struct Handle {
    TAsset asset{};
    std::exception_ptr error;
    bool isDone = false;
    int waiting = 0;
  };
  using SharedHandle = std::shared_ptr<Handle>;

  bool IsUnderWay() const { return handle && !handle->isDone; }

  static Engine::Task<> Complete(Engine::Task<TAsset> operation, SharedHandle load) {
    try {
      load->asset = co_await operation;
    } catch (...) {
      load->error = std::current_exception();
    }
    load->isDone = true;
  }

  static Engine::Task<TAsset> WaitFor(SharedHandle load, Engine::Wait::MayCancel cancellation) {
    if (!load) co_return TAsset{};
    if (!load->isDone) {
      ++load->waiting;
      const bool ended = co_await Engine::Until([load] { return load->isDone; }, std::move(cancellation));
      --load->waiting;
      if (!ended) co_return TAsset{};
    }
    if (load->error) std::rethrow_exception(load->error);
    co_return load->asset;
  }

  static Engine::Task<> End(SharedHandle load) {
    if (!load) co_return;
    if (!load->isDone) co_await Engine::Until([load] { return load->isDone; });
    DoRelease(std::exchange(load->asset, TAsset{}));
  }

  std::string address;
  SharedHandle handle;  // of the last load, until it is released
  bool released = false;
  bool disposed = false;
};

}  // namespace Quenvale::GameCore
