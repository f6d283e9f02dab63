#pragma once

#include "scene/Component.h"

namespace Quenvale::Emberfield::Model {

class IGameMediator;

// Shows the player of the main scene what he earned while he was away.
class OfflineController final : public Engine::Component {
 public:
  void Init();  // once the scene is loaded

 private:
  void ShowFarmedGold(IGameMediator& gameMediator);
};

}  // namespace Quenvale::Emberfield::Model
