#pragma once

#include <filesystem>

#include "data/Files.h"
#include "data/Json.h"
#include "support/ScratchFolder.h"

// The game's assets with a test's assets laid over them, so that the test's templates can use the game's. If
// both have the same file of settings or of a feature, the test's file holds only the differences.
class JoinedAssets {
 public:
  JoinedAssets(const std::filesystem::path& game, const std::filesystem::path& test) {
    Add(game);
    Add(test);
  }

  const std::filesystem::path& Path() const { return folder.path; }

  // Lays these assets over all earlier ones.
  void Add(const std::filesystem::path& assets) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(assets)) {
      const auto name = std::filesystem::relative(entry, assets);
      const auto place = folder.path / name;
      if (entry.is_directory()) {
        std::filesystem::create_directory(place);
      } else if (std::filesystem::exists(place) &&
                 (*name.begin() == "features" || *name.begin() == "settings")) {
        const Engine::Json merged = Merged(Read(place), Read(entry));
        std::filesystem::remove(place);  // a link to the original
        Engine::WriteFile(place, merged.IndentedText());
      } else {
        std::filesystem::remove(place);
        std::filesystem::create_symlink(std::filesystem::absolute(entry), place);
      }
    }
  }

 private:
  static Engine::Json Read(const std::filesystem::path& file) {
    return Engine::Json::Parse(Engine::ReadFile(file));
  }

  static Engine::Json Merged(Engine::Json below, const Engine::Json& above) {
    for (const auto& [name, member] : above.Members()) {
      const bool isInBoth = member.IsObject() && below[name].IsObject();
      below.Set(name, isInBoth ? Merged(below[name], member) : member);
    }
    return below;
  }

  ScratchFolder folder;
};
