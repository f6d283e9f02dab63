#pragma once

#include "events/Event.h"
#include "events/Lifetime.h"

namespace Quenvale::GameCore {

// Screens and lists ask here that what they have used be let go, loaders that it stay while they are at work.
class ResourceUnloadManager {
 public:
  static void RequestUnload();
  // Until the blocker unblocks, or ends.
  static void BlockUnload(const Engine::Lifetime& blocker);
  static void UnblockUnload(const Engine::Lifetime& blocker);

  // Caches that keep what nobody uses any more let go of it now; then the pictures go that nobody holds.
  static Engine::Event<>& Unload();
};

}  // namespace Quenvale::GameCore
