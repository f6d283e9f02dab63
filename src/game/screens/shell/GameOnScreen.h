#pragma once

#include "game/model/IGameMediator.h"

namespace Quenvale::Emberfield::UI {

// The game that the screens show. Throws while there is none.
Model::IGameMediator& GameOnScreen();

}  // namespace Quenvale::Emberfield::UI
