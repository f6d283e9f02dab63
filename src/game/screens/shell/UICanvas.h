#pragma once

#include "game/input/InputHandler.h"
#include "game/screens/View.h"
#include "navigation/router/RoutContainer.h"
#include "navigation/router/RouterService.h"
#include "ui/backpress/IBackPressListener.h"

namespace Quenvale::Emberfield::UI {

// The base of every screen of the game, and enough for one that only shows its template. An override of Init
// first awaits UICanvas::Init. The close button and the back key close the screen on top; on the main screen,
// the back key asks whether to leave the game.
class UICanvas : public ViewOf<::Emberfield::Services::Router::RoutContainer>,
                 public GameCore::Features::BackPress::IBackPressListener {
 public:
  Engine::Task<> Init() override;
  bool OnBackPress() override;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, closeButton); }

 protected:
  void OnCreated() override;

  ::Emberfield::Services::Router::RouterService& Router() const { return *router; }
  // Closes this screen, even if others lie above it.
  void Close() { Router().Close(Key()); }
  // For screens that open by themselves: false for quick presses before the player has noticed the screen.
  bool IsDeliberatePress();
  // Called when the player presses the close button or the back key.
  virtual void CloseByPlayer() { Close(); }

  Engine::OptionalRef<InputHandler> closeButton;

 private:
  ::Emberfield::Services::Router::RouterService* router = nullptr;
  double openedAt = 0;  // in real time
  double hastyAt = 0;   // openedAt, or the last press not meant for this screen
};

}  // namespace Quenvale::Emberfield::UI
