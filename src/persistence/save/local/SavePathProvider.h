#pragma once

#include <filesystem>

#include "data/Files.h"

namespace Quenvale::GameCore::Features::Save {

// The files of the save on this device.
struct SavePathProvider {
  const std::filesystem::path Folder = Engine::DataFolder();
  const std::filesystem::path FilePath = Folder / "main.state";
  // The file that is being written, before it becomes the save. Nobody ever reads it.
  const std::filesystem::path BackupPath = Folder / "main.state.backup";
  // The last save that was loaded and found whole.
  const std::filesystem::path LastValidatedPath = Folder / "main.state.lastvalidated";
};

}  // namespace Quenvale::GameCore::Features::Save
