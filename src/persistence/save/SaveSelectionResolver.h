#pragma once

#include "events/Lifetime.h"
#include "persistence/save/cloud/CloudSaveProvider.h"

namespace Quenvale::GameCore::Features::Save {

// If the save in the cloud is newer than the one on this device, lets the player choose. For cloud providers
// that support resolution.
class SaveSelectionResolver {
 public:
  explicit SaveSelectionResolver(CloudSaveProvider& provider) : provider(provider) {}

  Engine::Lifetime lifetime;

  void Resolve(const Save* localSave, Block<SaveSelectionType> onResolve);

 private:
  CloudSaveProvider& provider;
};

}  // namespace Quenvale::GameCore::Features::Save
