#include "game/model/tutorial/TutorialManager.h"

#include "game/model/IGameMediator.h"
#include "game/model/configuration/Configuration.h"

namespace Quenvale::Emberfield::Model::Tutorial {

Engine::Task<> TutorialManager::Initialize() {
  state.emplace(*gameMediator.Configuration().GetConfig<TutorialConfig>());
  saveManager.AddObserver(*state);
  co_return;
}

}  // namespace Quenvale::Emberfield::Model::Tutorial
