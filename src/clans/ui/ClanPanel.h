#pragma once

#include "clans/service/core/ClansFeature.h"
#include "ui/screens/panels/CorePanel.h"

namespace Quenvale::Clans {

// A panel on the clans' layer.
class ClanPanel : public GameCore::Features::Screens::Panels::CorePanel {
 protected:
  ClanCore& Core() const { return TheClans(); }
  IState& State() const { return Core().State(); }

  // Lifts the content above the keyboard, which may cover a part of it. Pages see to the keyboard themselves.
  // Gives by how much.
  float MakeRoomForKeyboard(Engine::SceneObject& content, const Engine::Ref<Engine::SceneObject>& coverable,
                            float heightRatio) const;
};

}  // namespace Quenvale::Clans
