#pragma once

#include "persistence/save/local/LocalSaveStorage.h"

namespace Quenvale::GameCore::Features::Save {

// For those who make the game: beside each save it writes the document as people can read it.
class EditorLocalSaveStorage final : public LocalSaveStorage {
 public:
  explicit EditorLocalSaveStorage(const IEncodedSaveValidator& validator);
  static std::unique_ptr<LocalSaveStorage> Create(const IEncodedSaveValidator& validator) {
    return std::make_unique<EditorLocalSaveStorage>(validator);
  }

  using LocalSaveStorage::Save;
  // Leaves out the keys by which servers know the player.
  void Save(const Features::Save::Save& decodedSave) override;
};

}  // namespace Quenvale::GameCore::Features::Save
