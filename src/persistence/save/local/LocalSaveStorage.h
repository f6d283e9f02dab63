#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/results/Callbacks.h"
#include "persistence/save/document/EncodedSave.h"
#include "persistence/save/document/Save.h"
#include "persistence/save/local/SavePathProvider.h"

namespace Quenvale::GameCore::Features::Save {

class IEncodedSaveValidator {
 public:
  virtual ~IEncodedSaveValidator() = default;
  virtual bool Validate(const EncodedSave& encodedSave) const = 0;
};

// Keeps the save in files, so that whatever happens the last one or the one before it can be read.
class LocalSaveStorage {
 public:
  explicit LocalSaveStorage(const IEncodedSaveValidator& validator, SavePathProvider paths = {})
      : paths(std::move(paths)), validator(validator) {}
  virtual ~LocalSaveStorage() = default;
  static std::unique_ptr<LocalSaveStorage> Create(const IEncodedSaveValidator& validator) {
    return std::make_unique<LocalSaveStorage>(validator);
  }

  // Writes beside the frames, which bring the answer. A failed write leaves the last save as it was. While
  // one is written, only the newest of the others waits.
  void Save(EncodedSave encodedSave, Block<> onSuccess, FailBlock onFail);
  // The same save once more, for storages that keep it in another form too.
  virtual void Save(const Features::Save::Save& decodedSave) {}
  // Comes back when all saves are written.
  void Finish();

  // The save, or the last one that the game has taken. If neither can be used, the damaged save; none if
  // there is none. Throws if a file is there but can't be read: it may be whole, and nothing may replace
  // it.
  std::optional<EncodedSave> Load();
  // The game has taken the loaded save: from now on Load falls back to it. One of a newer version holds what
  // this version will lose, so a copy of it stays.
  void AcceptLoaded(bool isOfNewerVersion);
  // The game can't use the loaded save: it is put aside, and Load looks for another.
  void RefuseLoaded();

  // A save could not be used in this run, so the game is not the one that the player has left.
  bool HasFoundDamage() const { return hasFoundDamage; }

  void ClearSaves();
  // Renames what is there, so that the next save does not replace it.
  void PutAside();
  // Spoils the copy that Load falls back to.
  void BreakBackupSave(std::string_view rewriteData);

 private:
  struct LoadedSave {
    std::filesystem::path path;
    EncodedSave encoded;
  };
  std::optional<EncodedSave> Read(const std::filesystem::path& path) const;

  const SavePathProvider paths;
  const IEncodedSaveValidator& validator;
  std::optional<LoadedSave> loaded;  // until the game has taken or refused it
  bool hasFoundDamage = false;
  std::vector<std::filesystem::path> refused;  // not to be loaded again, also if they could not be renamed
  // What the first save has to copy before it replaces it; then empty. Only the file worker's thread uses it.
  std::shared_ptr<std::string> ofNewerVersion = std::make_shared<std::string>();
};

}  // namespace Quenvale::GameCore::Features::Save
