#include "clans/modules/perks/PerksSync.h"

#include "application/Application.h"
#include "scene/Scenes.h"

namespace Quenvale::Clans {

PerksSyncBehaviour& PerksSyncBehaviour::Instance() {
  auto& instance = Engine::The<Engine::Ref<PerksSyncBehaviour>>();
  if (!instance) {
    auto& object = Engine::The<Engine::Scenes>().Surviving().AddObject(std::string("~~") + Name);
    instance = object.Add<PerksSyncBehaviour>();
  }
  return *instance;
}

}  // namespace Quenvale::Clans
