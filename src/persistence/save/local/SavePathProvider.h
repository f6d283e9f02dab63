#pragma once

#include <filesystem>
#include <string>

#include "core/resources/DefaultPaths.h"
#include "data/Files.h"

namespace Quenvale::GameCore::Features::Save {

// The files of the save on this device.
struct SavePathProvider {
  SavePathProvider() : SavePathProvider(Engine::DataFolder(), "") {}

  std::filesystem::path FilePath;
  // The file that is being written, before it becomes the save. Nobody ever reads it.
  std::filesystem::path BackupPath;
  // The last loaded save that the game has accepted.
  std::filesystem::path LastValidatedPath;

 protected:
  SavePathProvider(const std::filesystem::path& folder, const std::string& extension)
      : FilePath(folder / ("main.state" + extension)),
        BackupPath(folder / ("main.state.backup" + extension)),
        LastValidatedPath(folder / ("main.state.lastvalidated" + extension)) {}
};

// The files of EditorLocalSaveStorage, in a folder of their own.
struct EditorSavePathProvider final : SavePathProvider {
  EditorSavePathProvider() : SavePathProvider(Folder(), ".txt") {}

  static std::filesystem::path Folder() { return Engine::DataFolder() / DefaultPaths::GameTempPath(); }
  std::filesystem::path DecodedPath = Folder() / "main.decoded.json";
};

}  // namespace Quenvale::GameCore::Features::Save
