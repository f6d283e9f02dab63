#pragma once

#include "core/results/Callbacks.h"
#include "scene/Geometry.h"

namespace Quenvale::Clans {

// What the bar of the pinned message asks of whoever acts in the chat.
class PinnedMessageMenu {
 public:
  // The point is in pixels of the screen. False for who can't change what is pinned: he gets no menu.
  virtual bool TryShowPinnedMessageContextMenu(Engine::Vector2 screenPoint, bool canRollOut,
                                               GameCore::Block<> onExpand) = 0;

 protected:
  ~PinnedMessageMenu() = default;
};

}  // namespace Quenvale::Clans
