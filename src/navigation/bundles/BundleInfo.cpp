#include "navigation/bundles/BundleInfo.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>
#include <utility>

#include "data/Assets.h"
#include "text/Unicode.h"

namespace Quenvale::Bundler {
namespace {

bool StaysInFolder(const std::filesystem::path& path) {
  return !path.empty() && path.is_relative() && std::ranges::find(path, "..") == path.end();
}

}  // namespace

BundleInfo::BundleInfo(std::int32_t id, std::string name, std::uint32_t version, bool isLocal,
                       std::string localPath)
    : id(id), name(std::move(name)), version(version), isLocal(isLocal), localPath(std::move(localPath)) {}

std::string BundleInfo::Address() const {
  if (isLocal) {
    if (!StaysInFolder(Path()))
      throw std::runtime_error("Bundle \"" + name + "\": no packaged file can be \"" + Path() + "\"");
    return Engine::AssetPath("bundles/" + Path()).string();
  }
  if (!Engine::StartsWithIgnoringCase(Path(), "http://") &&
      !Engine::StartsWithIgnoringCase(Path(), "https://"))
    throw std::runtime_error("Bundle \"" + name + "\": not an address on the web: \"" + Path() + "\"");
  return Path();
}

void BundleInfo::ApplyPatch(const BundleInfo& patch) {
  if (patch.id == id) *this = patch;
}

void BundleInfo::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, id, name, version);
  field("is_local", isLocal);
  field("local_path", localPath);
  field("remote_path_ios", remotePathIOS);
  field("remote_path_android", remotePathAndroid);
  field("is_force_cached", isForceCached);
}

void DescribeValue(Engine::Field& field, BundleInfoRef& info) {
  if (field.IsReading()) info = std::make_shared<BundleInfo>();
  if (info) DescribeValue(field, *info);
}

}  // namespace Quenvale::Bundler
