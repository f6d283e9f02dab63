#include "clans/ui/chat/pinned/ButtonWithEventData.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ButtonWithEventData> buttonWithEventDataType;

}  // namespace
}  // namespace Quenvale::Clans
