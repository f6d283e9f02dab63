#pragma once

#include <memory>
#include <utility>

#include "scene/Component.h"
#include "shelf/versus/VersusEventGame.h"

namespace Quenvale::Clans {

// Shows the chest for one place.
class VersusEventChestViewController : public Engine::Component {
 public:
  virtual void Initialize(std::shared_ptr<const VersusEventChest> newChestConfig) {
    chestConfig = std::move(newChestConfig);
  }

 protected:
  std::shared_ptr<const VersusEventChest> chestConfig;
};

}  // namespace Quenvale::Clans
