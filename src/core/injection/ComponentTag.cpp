#include "core/injection/ComponentTag.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {

const Engine::ComponentType<ComponentTag> type;

}  // namespace
}  // namespace Quenvale::GameCore
