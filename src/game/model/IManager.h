#pragma once

#include <string>

#include "data/Json.h"
#include "events/Lifetime.h"
#include "frame/Task.h"

namespace Quenvale::Emberfield::Model {

// Keeps one part of the game's state and rules. GameMediator makes each once and prepares them one after
// another, in the order in which it made them.
class IManager {
 public:
  virtual ~IManager() = default;
  virtual Engine::Task<> Initialize() = 0;

  Engine::Lifetime lifetime;  // its subscriptions end with it
};

// Has a part of the saved game.
class IManagerWithState : public IManager {
 public:
  virtual std::string SaveKey() const = 0;
  // Before Initialize; missing if there is nothing saved under the key.
  virtual void ReadSave(const Engine::Json& saveData) = 0;
  virtual Engine::Json YieldSave() = 0;  // missing: nothing to save
};

class IUpdateManager {
 public:
  virtual ~IUpdateManager() = default;
  virtual void Update(float deltaTime) = 0;  // every frame, in real seconds
};

class IOfflineTickManager {
 public:
  virtual ~IOfflineTickManager() = default;
  virtual void OfflineTick(float time) = 0;  // seconds that the player was away
};

}  // namespace Quenvale::Emberfield::Model
