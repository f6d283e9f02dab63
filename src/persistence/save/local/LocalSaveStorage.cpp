#include "persistence/save/local/LocalSaveStorage.h"

#include <fmt/format.h>

#include "application/Application.h"
#include "application/Log.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "data/FileWorker.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

constexpr std::string_view kLogTag = "LocalSaveStorage";

}  // namespace

void LocalSaveStorage::Save(EncodedSave encodedSave, Block<> onSuccess, FailBlock onFail) {
  const auto write = [paths = paths, encoded = std::move(encodedSave)] {
    Engine::ReplaceAtomically(paths.FilePath, encoded.EncodedData, paths.BackupPath);
    return std::string();
  };
  const auto answer = [onSuccess, onFail](const Engine::FileAnswer& written) {
    if (!written.error) return DelegateUtils::SafeInvoke(onSuccess);
    Logger::Warning(kLogTag, fmt::format("Save failed: {}", written.error->what()));
    DelegateUtils::SafeInvoke(onFail);
  };
  Engine::The<Engine::FileWorker>().Ask(write, answer);
}

void LocalSaveStorage::Finish() {
  Engine::The<Engine::FileWorker>().Finish();
}

std::optional<EncodedSave> LocalSaveStorage::Load() {
  const auto current = ReadState(paths.FilePath);
  if (current && validator.Validate(*current)) {
    KeepValidated(*current);
    return current;
  }
  const auto validated = ReadState(paths.LastValidatedPath);
  return validated && validator.Validate(*validated) ? validated : current;
}

std::optional<EncodedSave> LocalSaveStorage::ReadState(const std::filesystem::path& path) const {
  if (!Engine::FileExists(path)) return std::nullopt;
  try {
    return EncodedSave{Engine::ReadFile(path)};
  } catch (const Engine::FileError& error) {
    Logger::Warning(kLogTag, fmt::format("Read failed: {}", error.what()));
    return std::nullopt;
  }
}

void LocalSaveStorage::KeepValidated(const EncodedSave& encodedSave) const {
  // A full disk must not keep the player from a save that is fine.
  Engine::Guarded(kLogTag, [&] {
    Engine::ReplaceAtomically(paths.LastValidatedPath, encodedSave.EncodedData, paths.BackupPath);
  });
}

void LocalSaveStorage::ClearSaves() {
  Finish();  // a save under way would come back
  for (const auto& path : {paths.FilePath, paths.LastValidatedPath, paths.BackupPath}) {
    Engine::DeleteFile(path);
  }
}

void LocalSaveStorage::PutAside() {
  for (const auto& path : {paths.FilePath, paths.LastValidatedPath}) {
    if (!Engine::FileExists(path)) continue;
    const auto aside = Engine::PathForDamaged(path);
    std::filesystem::rename(path, aside);
    Logger::Exception(fmt::format("{} can't be used; it is kept as {}", path.string(), aside.string()));
  }
}

void LocalSaveStorage::BreakBackupSave(std::string_view rewriteData) {
  Engine::WriteFile(paths.LastValidatedPath, rewriteData);
}

}  // namespace Quenvale::GameCore::Features::Save
