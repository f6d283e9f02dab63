#pragma once

#include "game/input/InputHandler.h"
#include "game/screens/View.h"
#include "navigation/router/RoutContainer.h"
#include "navigation/router/RouterService.h"
#include "ui/backpress/IBackPressListener.h"

namespace Quenvale::Emberfield::UI {

// The base of every screen of the game, and all that a screen needs which only shows its template. Whoever
// overrides Init awaits the one here first. The close button and the back key close the screen on top; only on
// the main screen the key asks whether to leave.
class UICanvas : public ViewOf<::Emberfield::Services::Router::RoutContainer>,
                 public GameCore::Features::BackPress::IBackPressListener {
 public:
  Engine::Task<> Init() override;
  bool OnBackPress() override;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, closeButton); }

 protected:
  void OnCreated() override;

  ::Emberfield::Services::Router::RouterService& Router() const { return *router; }
  // Closes this screen, also if others lie above it.
  void Close() { Router().Close(Key()); }
  // For what opens by itself: whether a press is meant for it, and not for what it has come over. Whoever
  // goes on pressing quickly has not looked up yet.
  bool IsMeantPress();
  // What the close button does, and the back key with it.
  virtual void CloseByPlayer() { Close(); }

  Engine::OptionalRef<InputHandler> closeButton;

 private:
  ::Emberfield::Services::Router::RouterService* router = nullptr;
  double openedAt = 0;  // in real time
  double hastyAt = 0;   // the last press that was not meant for it
};

}  // namespace Quenvale::Emberfield::UI
