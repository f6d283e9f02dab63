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

// Loads a bundle from the cache in the data folder. If this version isn't there, its zip archive is fetched
// and unpacked first. The version of a packaged bundle changes with its content. Check IsDone in every frame;
// destroying the object ends the transfer.
class BundleDownload {
 public:
  Engine::Lifetime lifetime;

  explicit BundleDownload(const BundleInfo& info);
  ~BundleDownload() { transfer.Abort(); }
  BundleDownload(const BundleDownload&) = delete;
  BundleDownload& operator=(const BundleDownload&) = delete;

  bool IsDone() const { return bundle || !error.empty(); }
  float Progress() const { return IsDone() ? 1 : static_cast<float>(transfer.Progress()); }
  const std::string& Error() const { return error; }  // empty unless it has failed
  const std::shared_ptr<BundleFileProxy>& Bundle() const { return bundle; }

  // Deletes all cached versions of the bundle.
  static void ClearCache(const BundleInfo& info);

 private:
  void Start(const BundleInfo& info);
  void Fetch(const std::string& address);
  void Store(const std::filesystem::path& archive, bool isTemporary);
  void OpenStored();
  // If `step` throws, the download has failed.
  void Try(const std::function<void()>& step);

  std::filesystem::path folder;  // of this version in the cache
  Engine::HttpTransfer transfer;
  std::shared_ptr<BundleFileProxy> bundle;
  std::string error;
};

}  // namespace Quenvale::Bundler
