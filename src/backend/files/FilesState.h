#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>

#include "backend/SaveManager.h"
#include "data/Fields.h"

namespace Quenvale::GameCore::General {

// One set of parameter files, as the server made it for one group of players.
struct FilesVersion {
  std::int32_t Number = 0;
  std::int32_t Group = 0;

  std::filesystem::path BaseDirectory() const {
    return StorageDirectory() / "files" / (std::to_string(Number) + "_" + std::to_string(Group));
  }
  std::filesystem::path ResourceDirectory() const { return BaseDirectory() / "Resources"; }
  bool IsNewerThenVersion(const FilesVersion& other) const {
    return Number > other.Number || Group != other.Group;
  }

  void Describe(Engine::Fields& field) {
    field("number", Number);
    field("group", Group);
  }
};

struct FilesState {
  bool IsActive = true;
  std::string AppVersion;  // of the program that wrote this
  FilesVersion ActiveVersion;
  std::optional<FilesVersion> NextVersion;  // written only by older versions of the game, for the next start

  void Describe(Engine::Fields& field) {
    field("active", IsActive);
    field("app_version", AppVersion);
    field("version", ActiveVersion);
    if (field.IsReading()) field("next_version", NextVersion);
  }
};

}  // namespace Quenvale::GameCore::General
