#include "game/input/DragHandler.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield {
namespace {

const Engine::ComponentType<DragHandler> dragHandlerType;

}  // namespace
}  // namespace Quenvale::Emberfield
