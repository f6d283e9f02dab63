#pragma once

#include <string>

#include "data/Json.h"

namespace Quenvale::GameCore {

// A feature that keeps a record in the save. At each start exactly one of the three reading calls reaches it;
// another one only if the game can't use that save, and the record says something of the game.
class ICoreSaveable {
 public:
  virtual ~ICoreSaveable() = default;
  virtual std::string SaveKey() const = 0;  // no two features share one

  // Missing if there is nothing to keep.
  virtual Engine::Json GenerateSaveData() = 0;
  virtual void PrepareFromSave(const Engine::Json& saveData) = 0;
  virtual void SaveNotFound() {}          // there is no save that can be used
  virtual void SaveableSaveNotFound() {}  // there is one, but it has no record of this feature
  virtual bool FollowsGame() const { return false; }
};

}  // namespace Quenvale::GameCore
