#pragma once

#include "events/Lifetime.h"
#include "persistence/save/cloud/CloudSaveProvider.h"

namespace Quenvale::GameCore::Features::Save {

// Lets the player choose if the save in the cloud is newer than the one on this device. Cloud providers
// that support resolution use it.
class SaveSelectionResolver {
 public:
  explicit SaveSelectionResolver(CloudSaveProvider& provider) : provider(provider) {}

  Engine::Lifetime lifetime;

  void Resolve(const Save* localSave, Block<SaveSelectionType> onResolve);

 private:
  CloudSaveProvider& provider;
};

}  // namespace Quenvale::GameCore::Features::Save
