#include "game/screens/shell/GameOnScreen.h"

#include <stdexcept>

#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"

namespace Quenvale::Emberfield::UI {

Model::IGameMediator& GameOnScreen() {
  auto* game =
      GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root).Get<Model::IGameMediator>();
  if (!game) throw std::runtime_error("There is no game that a screen could show");
  return *game;
}

}  // namespace Quenvale::Emberfield::UI
