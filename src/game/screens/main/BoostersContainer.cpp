#include "game/screens/main/BoostersContainer.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Main {
namespace {

const Engine::ComponentType<BoostersContainer> boostersContainerType;

}  // namespace

void BoostersContainer::OnStart() {
  for (const auto& item : items) item->Init();
}

}  // namespace Quenvale::Emberfield::UI::Main
