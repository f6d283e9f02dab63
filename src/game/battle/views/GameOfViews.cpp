#include "game/battle/views/GameOfViews.h"

#include <stdexcept>

#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"

namespace Quenvale::Emberfield::ECS {

Model::IGameMediator& GameOfViews() {
  auto* game =
      GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root).Get<Model::IGameMediator>();
  if (!game) throw std::runtime_error("There is no game whose battle could be shown");
  return *game;
}

}  // namespace Quenvale::Emberfield::ECS
