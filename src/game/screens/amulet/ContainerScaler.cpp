#include "game/screens/amulet/ContainerScaler.h"

#include <algorithm>

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Amulet {
namespace {

const Engine::ComponentType<ContainerScaler> containerScalerType;

}  // namespace

void ContainerScaler::OnFrame() {
  content->Rect().SetHeight(std::max(viewPort->Rect().Size().y, static_cast<float>(minHeight)));
}

}  // namespace Quenvale::Emberfield::UI::Amulet
