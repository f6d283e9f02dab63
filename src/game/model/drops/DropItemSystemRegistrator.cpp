#include "game/model/drops/DropItemSystemRegistrator.h"

#include "core/drops/DropItemSystemFeature.h"
#include "game/model/drops/GameDropItemReceiver.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::ComponentType<DropItemSystemRegistrator> dropItemSystemRegistratorType;

}  // namespace

void DropItemSystemRegistrator::OnStart() {
  const auto system = GameCore::DropItems::DropItemSystemFeature::ActiveSystem();
  if (!system) return;
  for (const auto& receiver : Engine::The<Engine::Scenes>().FindAll<GameDropItemReceiver>(true)) {
    system->RegisterReceiver(receiver);
  }
}

}  // namespace Quenvale::Emberfield::Model
