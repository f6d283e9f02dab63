#include "game/screens/shell/UICanvas.h"

#include "game/screens/shell/GameOnScreen.h"

namespace Quenvale::Emberfield::UI {

Engine::Task<> UICanvas::Init() {
  co_await RoutContainer::Init();
  router = &GameOnScreen().RouterService();
}

}  // namespace Quenvale::Emberfield::UI
