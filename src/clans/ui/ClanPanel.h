#pragma once

#include "clans/service/core/ClansFeature.h"
#include "ui/screens/panels/CorePanel.h"

namespace Quenvale::Clans {

class ClanPanel : public GameCore::Features::Screens::Panels::CorePanel {
 protected:
  ClanCore& Core() const { return TheClans(); }
  IState& State() const { return Core().State(); }

  // Moves `content` up for a keyboard that takes `heightRatio` of the height and may cover `coverable`.
  // Returns how far: 0 while a page lies over the panel.
  float MakeRoomForKeyboard(Engine::SceneObject& content, const Engine::Ref<Engine::SceneObject>& coverable,
                            float heightRatio) const;
};

}  // namespace Quenvale::Clans
