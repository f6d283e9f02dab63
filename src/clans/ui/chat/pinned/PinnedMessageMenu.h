#pragma once

#include "core/results/Callbacks.h"
#include "scene/Geometry.h"

namespace Quenvale::Clans {

class PinnedMessageMenu {
 public:
  // `screenPoint` is in pixels of the screen. Returns false, and opens no menu, if the player may not unpin.
  virtual bool TryShowPinnedMessageContextMenu(Engine::Vector2 screenPoint, bool canRollOut,
                                               GameCore::Block<> onExpand) = 0;

 protected:
  ~PinnedMessageMenu() = default;
};

}  // namespace Quenvale::Clans
