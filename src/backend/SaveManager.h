#pragma once

#include <filesystem>
#include <string>
#include <utility>
#include <vector>

#include "data/Fields.h"
#include "events/Event.h"

namespace Quenvale::GameCore::General {

// Where the backend client keeps its files; made by whoever writes there.
std::filesystem::path StorageDirectory();

// What one part of the client keeps, as the text of a JSON document.
struct Save {
  std::string Key;
  std::string Data;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, Key, Data); }
};

// The client's own small file, "vorn/state.dic", which has nothing to do with the player's save. It is read
// at the start and written whenever the player leaves.
class SaveManager {
 public:
  Engine::Event<> OnSaveFailed;

  static std::filesystem::path StateFile() { return StorageDirectory() / "state.dic"; }

  // Takes what the file holds. What can't be read counts as an empty one.
  void LoadState(const std::string& bytes);
  // The first record of this key; missing if there is none.
  Engine::Json GetSave(const std::string& key) const;
  void Clean() { saves.clear(); }

  // If that fails, the file stays as it was.
  void SaveState(const std::vector<std::pair<std::string, Engine::Json>>& records);

  void Describe(Engine::Fields& field) { field("Saves", saves); }

 private:
  std::vector<Save> saves;
};

}  // namespace Quenvale::GameCore::General
