#pragma once

#include <string>

#include "data/Json.h"

namespace Quenvale::GameCore {

// A feature that keeps a record in the save. Each start calls exactly one of PrepareFromSave, SaveNotFound
// and SaveableSaveNotFound. If the game refuses the save, only features with FollowsGame() are called again,
// for another save: their records have to match the game's.
class ICoreSaveable {
 public:
  virtual ~ICoreSaveable() = default;
  virtual std::string SaveKey() const = 0;  // unique for each feature

  // Missing if there is nothing to keep.
  virtual Engine::Json GenerateSaveData() = 0;
  virtual void PrepareFromSave(const Engine::Json& saveData) = 0;
  virtual void SaveNotFound() {}          // no save can be used
  virtual void SaveableSaveNotFound() {}  // the save has no record of this feature
  virtual bool FollowsGame() const { return false; }
};

}  // namespace Quenvale::GameCore
