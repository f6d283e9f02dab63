#pragma once

#include <memory>
#include <optional>
#include <string_view>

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

  // Writes beside the frames, which bring the answer. A failed write leaves the last save as it was.
  void Save(EncodedSave encodedSave, Block<> onSuccess, FailBlock onFail);
  // The same save once more, for storages that keep it in another form too.
  virtual void Save(const Features::Save::Save& decodedSave) {}
  // Comes back when all saves are written.
  void Finish();

  // The save, or the last one that was whole. When neither can be used, the damaged save; none when there is
  // nothing to read.
  std::optional<EncodedSave> Load();

  void ClearSaves();
  // Renames what is there, so that the next save does not replace it.
  void PutAside();
  // Spoils the copy that Load falls back to.
  void BreakBackupSave(std::string_view rewriteData);

 private:
  std::optional<EncodedSave> ReadState(const std::filesystem::path& path) const;
  void KeepValidated(const EncodedSave& encodedSave) const;

  const SavePathProvider paths;
  const IEncodedSaveValidator& validator;
};

}  // namespace Quenvale::GameCore::Features::Save
