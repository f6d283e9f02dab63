#include "navigation/bundles/BundleDownload.h"

#include <set>

#include "application/Application.h"
#include "application/Guid.h"
#include "data/Digest.h"
#include "data/FileWorker.h"
#include "data/Files.h"
#include "data/Zip.h"
#include "events/Bound.h"
#include "network/Network.h"

namespace Quenvale::Bundler {
namespace {

namespace fs = std::filesystem;

// Cached versions that this run has used. They stay when newer ones come: their pictures may still be read.
struct VersionsInUse {
  std::set<fs::path> folders;
};

// Has a folder for each cached version of the bundle.
fs::path CacheFolder(const BundleInfo& info) {
  return Engine::DataFolder() / "bundles" / Engine::Sha256(info.Address());
}

// Unpacks elsewhere first, so that `folder` never holds half a bundle. Runs on the worker thread.
void Unpack(const fs::path& archive, const fs::path& unpacked, const fs::path& folder) {
  if (fs::exists(folder)) return;  // another download has unpacked it already
  Engine::CreateFolder(unpacked);
  Engine::ZipArchive::OpenFile(archive).Unpack(unpacked);
  Engine::CreateFolder(folder.parent_path());
  fs::rename(unpacked, folder);
}

void DeleteOlderVersions(const fs::path& folder) {
  const auto& inUse = Engine::The<VersionsInUse>().folders;
  for (const fs::path& version : Engine::ListFolder(folder.parent_path())) {
    if (!inUse.contains(version)) Engine::DeleteFolder(version);
  }
}

}  // namespace

BundleDownload::BundleDownload(const BundleInfo& info) {
  Try([&] { Start(info); });
}

void BundleDownload::Try(const std::function<void()>& step) {
  try {
    step();
  } catch (const std::exception& problem) {
    error = problem.what();
  }
}

void BundleDownload::Start(const BundleInfo& info) {
  const std::string address = info.Address();
  folder = CacheFolder(info) / std::to_string(info.Version());
  if (info.IsLocal()) folder += "-" + Engine::Sha256(Engine::ReadFile(address));
  Engine::The<VersionsInUse>().folders.insert(folder);
  if (fs::exists(folder)) {
    bundle = std::make_shared<BundleFileProxy>(folder);
  } else if (info.IsLocal()) {
    Store(address, false);
  } else {
    Fetch(address);
  }
}

void BundleDownload::Fetch(const std::string& address) {
  const fs::path archive = Engine::TemporaryFolder() / Engine::NewGuidDigits();
  const auto onAnswer = [this, archive](const Engine::HttpAnswer& answer) {
    error = answer.error;
    if (answer.IsSuccess()) Try([&] { Store(archive, true); });
  };
  transfer =
      Engine::The<Engine::Network>().Download({.url = address}, archive, Engine::Bound(*this, onAnswer));
}

void BundleDownload::Store(const fs::path& archive, bool isTemporary) {
  const auto work = [=, folder = folder, unpacked = Engine::TemporaryFolder() / Engine::NewGuidDigits()] {
    std::string problem;
    try {
      Unpack(archive, unpacked, folder);
    } catch (const std::exception& caught) {
      problem = caught.what();
    }
    Engine::DeleteFolder(unpacked);
    if (isTemporary) Engine::DeleteFile(archive);
    return problem;
  };
  const auto onStored = [this](const Engine::FileAnswer& answer) {
    error = answer.error ? answer.error->what() : answer.bytes;
    if (error.empty()) Try([&] { OpenStored(); });
  };
  Engine::The<Engine::FileWorker>().Ask(work, Engine::Bound(*this, onStored));
}

void BundleDownload::OpenStored() {
  DeleteOlderVersions(folder);
  bundle = std::make_shared<BundleFileProxy>(folder);
}

void BundleDownload::ClearCache(const BundleInfo& info) {
  Engine::DeleteFolder(CacheFolder(info));
}

}  // namespace Quenvale::Bundler
