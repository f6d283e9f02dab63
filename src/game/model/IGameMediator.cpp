/*
 * Asks the root composition for the game on each call instead of keeping a pointer, and turns a
 * missing one into an exception.
 */
#include "game/model/IGameMediator.h"

#include <stdexcept>

#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"

namespace Quenvale::Emberfield {

Model::IGameMediator& TheGame() {
  auto* game =
      GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root).Get<Model::IGameMediator>();
  if (!game) throw std::runtime_error("There is no game yet");
  return *game;
}

}  // namespace Quenvale::Emberfield
