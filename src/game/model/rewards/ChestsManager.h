#pragma once

#include <cstdint>

#include "game/model/IManager.h"

namespace Quenvale::Emberfield::Model {

class IGameMediator;

class ChestsManager final : public IManager {
 public:
  explicit ChestsManager(IGameMediator& gameMediator) : gameMediator(gameMediator) {}

  Engine::Task<> Initialize() override { co_return; }

  // Pays what the chest of that id holds. Throws if there is none.
  void OpenChest(std::int32_t id);

 private:
  IGameMediator& gameMediator;
};

}  // namespace Quenvale::Emberfield::Model
