#pragma once

#include "events/Event.h"
#include "events/Lifetime.h"

namespace Quenvale::GameCore {

// Releases unused pictures. Screens and lists request it when they are done, and loaders block it while they
// work.
class ResourceUnloadManager {
 public:
  static void RequestUnload();
  // The block lasts until UnblockUnload is called, or `blocker` ends.
  static void BlockUnload(const Engine::Lifetime& blocker);
  static void UnblockUnload(const Engine::Lifetime& blocker);

  // Raised before unused pictures are released, so that caches drop theirs first.
  static Engine::Event<>& Unload();
};

}  // namespace Quenvale::GameCore
