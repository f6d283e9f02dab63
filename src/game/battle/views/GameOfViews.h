#pragma once

#include "game/model/IGameMediator.h"

namespace Quenvale::Emberfield::ECS {

// The game whose battle the views show. Throws while there is none.
Model::IGameMediator& GameOfViews();

}  // namespace Quenvale::Emberfield::ECS
