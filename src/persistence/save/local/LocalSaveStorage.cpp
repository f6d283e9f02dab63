#include "persistence/save/local/LocalSaveStorage.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "application/Application.h"
#include "application/Log.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "data/FileWorker.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

constexpr std::string_view kStorageLogTag = "LocalSaveStorage";

void RenameDamaged(const std::filesystem::path& path) {
  const auto aside = Engine::PathAside(path, "damaged");
  std::filesystem::rename(path, aside);
  Logger::Exception(fmt::format("{} can't be used; it is kept as {}", path.string(), aside.string()));
}

}  // namespace

void LocalSaveStorage::Save(EncodedSave encodedSave, Block<> onSuccess, FailBlock onFail) {
  const auto write = [paths = paths, encoded = std::move(encodedSave), toCopy = toCopy] {
    for (; !toCopy->empty(); toCopy->pop_back()) {
      const auto& [reason, bytes] = toCopy->back();
      Engine::ReplaceAtomically(Engine::PathAside(paths.FilePath, reason), bytes, paths.BackupPath);
    }
    Engine::ReplaceAtomically(paths.FilePath, encoded.EncodedData, paths.BackupPath);
    return std::string();
  };
  const auto answer = [onSuccess, onFail](const Engine::FileAnswer& written) {
    if (!written.error) return DelegateUtils::SafeInvoke(onSuccess);
    Logger::Warning(kStorageLogTag, fmt::format("Save failed: {}", written.error->what()));
    DelegateUtils::SafeInvoke(onFail);
  };
  Engine::The<Engine::FileWorker>().AskForNewest(paths.FilePath, write, answer);
}

void LocalSaveStorage::Finish() {
  Engine::The<Engine::FileWorker>().Finish();
}

std::optional<EncodedSave> LocalSaveStorage::Load() {
  toCopy->clear();
  std::optional<EncodedSave> damaged;
  for (const auto& path : {paths.FilePath, paths.LastValidatedPath}) {
    auto found = Read(path);
    if (found && validator.Validate(*found)) {
      loaded = {path, *found};
      return found;
    }
    if (!found) continue;
    hasFoundDamage = true;
    toCopy->push_back({"damaged", found->EncodedData});
    if (!damaged) damaged = std::move(found);
  }
  return damaged;
}

std::optional<EncodedSave> LocalSaveStorage::Read(const std::filesystem::path& path) const {
  if (std::ranges::count(refused, path) > 0) return std::nullopt;
  auto bytes = Engine::TryReadFile(path);
  return bytes ? std::optional(EncodedSave{*std::move(bytes)}) : std::nullopt;
}

void LocalSaveStorage::AcceptLoaded(bool isOfNewerVersion) {
  if (!loaded) return;
  if (isOfNewerVersion) toCopy->push_back({"newer", loaded->encoded.EncodedData});
  if (loaded->path == paths.FilePath) {
    Engine::The<Engine::FileWorker>().Ask([paths = paths, encoded = std::move(loaded->encoded)] {
      Engine::ReplaceAtomically(paths.LastValidatedPath, encoded.EncodedData, paths.BackupPath);
      return std::string();
    });
  }
  loaded.reset();
}

void LocalSaveStorage::RefuseLoaded() {
  if (!loaded) return;
  hasFoundDamage = true;
  const auto path = std::exchange(loaded, {})->path;
  refused.push_back(path);
  Engine::Guarded(kStorageLogTag, [&] { RenameDamaged(path); });
}

void LocalSaveStorage::ClearSaves() {
  Finish();  // or a save that is still being written would reappear
  for (const auto& path : {paths.FilePath, paths.LastValidatedPath, paths.BackupPath}) {
    Engine::DeleteFile(path);
  }
}

void LocalSaveStorage::PutAside() {
  for (const auto& path : {paths.FilePath, paths.LastValidatedPath}) {
    if (Engine::FileExists(path)) RenameDamaged(path);
  }
  toCopy->clear();
}

void LocalSaveStorage::BreakBackupSave(std::string_view rewriteData) {
  Engine::WriteFile(paths.LastValidatedPath, rewriteData);
}

}  // namespace Quenvale::GameCore::Features::Save
