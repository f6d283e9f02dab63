#pragma once

#include "persistence/save/local/LocalSaveStorage.h"

namespace Quenvale::GameCore::Features::Save {

// For developers: next to each save it also writes the document as readable JSON. No program uses it yet.
class EditorLocalSaveStorage final : public LocalSaveStorage {
 public:
  explicit EditorLocalSaveStorage(const IEncodedSaveValidator& validator);
  static std::unique_ptr<LocalSaveStorage> Create(const IEncodedSaveValidator& validator) {
    return std::make_unique<EditorLocalSaveStorage>(validator);
  }

  using LocalSaveStorage::Save;
  // Writes the readable copy, without the player's secret keys.
  void Save(const Features::Save::Save& decodedSave) override;
};

}  // namespace Quenvale::GameCore::Features::Save
