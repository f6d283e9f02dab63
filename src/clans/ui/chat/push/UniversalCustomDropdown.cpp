#include "clans/ui/chat/push/UniversalCustomDropdown.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<UniversalCustomDropdownSettings> universalCustomDropdownSettingsType;

}  // namespace
}  // namespace Quenvale::Clans
