#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "data/Fields.h"

namespace Quenvale::Bundler {

// Where a bundle is found, as settings and servers describe it. BundlerManager recognises a bundle by its
// BundleInfoRef: pass that on, and don't copy the record.
class BundleInfo {
 public:
  BundleInfo() = default;
  explicit BundleInfo(const Engine::Json& node) { Engine::ReadTolerantly(node, *this); }
  BundleInfo(std::int32_t id, std::string name, std::uint32_t version, bool isLocal, std::string localPath);

  std::int32_t Id() const { return id; }
  const std::string& Name() const { return name; }
  std::uint32_t Version() const { return version; }
  // Whether it is packaged with the program, in the folder "bundles" of the assets.
  bool IsLocal() const { return isLocal; }
  const std::string& LocalPath() const { return localPath; }
  const std::string& RemotePathIOS() const { return remotePathIOS; }
  const std::string& RemotePathAndroid() const { return remotePathAndroid; }
  // Whether the game's BundleMetaConfiguration should have the bundle fetched while the game starts.
  bool IsForceCached() const { return isForceCached; }

  const std::string& Path() const { return isLocal && !localPath.empty() ? localPath : remotePathAndroid; }
  // Where the bundle comes from: a packaged file, or an address on the web. Throws for paths that lead out of
  // the folder of packaged bundles, and for other kinds of addresses: servers can set both.
  std::string Address() const;

  // Replaces this record if `patch` has the same id. What the patch leaves out gets its default value.
  void ApplyPatch(const BundleInfo& patch);

  void Describe(Engine::Fields& field);

 private:
  std::int32_t id = 0;
  std::string name;
  std::uint32_t version = 0;
  bool isLocal = false;
  std::string localPath;
  std::string remotePathIOS;
  std::string remotePathAndroid;
  bool isForceCached = false;
};

using BundleInfoRef = std::shared_ptr<BundleInfo>;

// Documents hold the whole record.
void DescribeValue(Engine::Field& field, BundleInfoRef& info);

}  // namespace Quenvale::Bundler
