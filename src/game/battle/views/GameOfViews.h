#pragma once

#include "game/model/IGameMediator.h"

namespace Quenvale::Emberfield::Battle {

// The game whose battle the views show. Throws while there is none.
Model::IGameMediator& GameOfViews();

}  // namespace Quenvale::Emberfield::Battle
