#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>

#include "events/Lifetime.h"
#include "navigation/bundles/BundleFileProxy.h"
#include "navigation/bundles/BundleInfo.h"
#include "network/HttpTransfer.h"

namespace Quenvale::Bundler {

// Brings one bundle in: out of the cache in the data folder, or, if that has another version or none, from
// its address and into the cache. One that comes with the program is another version whenever it has changed.
// A bundle travels as a zip archive of its files. Asked in every frame how far it is; when it is dropped, the
// transfer ends.
class BundleDownload {
 public:
  Engine::Lifetime lifetime;

  explicit BundleDownload(const BundleInfo& info);
  ~BundleDownload() { transfer.Abort(); }
  BundleDownload(const BundleDownload&) = delete;
  BundleDownload& operator=(const BundleDownload&) = delete;

  bool IsDone() const { return bundle || !error.empty(); }
  float Progress() const { return IsDone() ? 1 : static_cast<float>(transfer.Progress()); }
  const std::string& Error() const { return error; }  // empty if all went well
  const std::shared_ptr<BundleFileProxy>& Bundle() const { return bundle; }

  // Every version in the cache.
  static void ClearCache(const BundleInfo& info);

 private:
  void Start(const BundleInfo& info);
  void Fetch(const std::string& address);
  void Store(const std::filesystem::path& archive, bool isTemporary);
  void OpenStored();
  // Its error becomes that of the download.
  void Try(const std::function<void()>& step);

  std::filesystem::path folder;  // of this version in the cache
  Engine::HttpTransfer transfer;
  std::shared_ptr<BundleFileProxy> bundle;
  std::string error;
};

}  // namespace Quenvale::Bundler
