#pragma once

#include <string>

#include "data/Json.h"
#include "events/Lifetime.h"
#include "frame/Task.h"

namespace Quenvale::Emberfield::Model {

// Keeps one part of the game's state and rules. GameMediator creates and initializes all managers in the same
// order.
class IManager {
 public:
  virtual ~IManager() = default;
  virtual Engine::Task<> Initialize() = 0;

  Engine::Lifetime lifetime;  // the manager's subscriptions end with it
};

// A manager with a part of the saved game.
class IManagerWithState : public IManager {
 public:
  virtual std::string SaveKey() const = 0;
  // Called before Initialize, but not at the first launch. The data is missing if nothing was saved.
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
