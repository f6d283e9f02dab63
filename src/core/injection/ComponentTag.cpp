/*
 * Defines only the component type; the behaviour is in the header.
 */
#include "core/injection/ComponentTag.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {

const Engine::ComponentType<ComponentTag> componentTagType;

}  // namespace
}  // namespace Quenvale::GameCore
