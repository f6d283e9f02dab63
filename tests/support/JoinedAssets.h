#pragma once

#include <filesystem>

#include "support/ScratchFolder.h"

// The game's assets, with those of a test laid over them: so a test's templates can be built on the game's.
class JoinedAssets {
 public:
  JoinedAssets(const std::filesystem::path& game, const std::filesystem::path& test) {
    Add(game);
    Add(test);
  }

  const std::filesystem::path& Path() const { return folder.path; }

 private:
  void Add(const std::filesystem::path& assets) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(assets)) {
      const auto place = folder.path / std::filesystem::relative(entry, assets);
      if (entry.is_directory()) {
        std::filesystem::create_directory(place);
      } else {
        std::filesystem::remove(place);
        std::filesystem::create_symlink(std::filesystem::absolute(entry), place);
      }
    }
  }

  ScratchFolder folder;
};
