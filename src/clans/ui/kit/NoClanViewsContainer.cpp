#include "clans/ui/kit/NoClanViewsContainer.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<NoClanViewsContainer> noClanViewsContainerType;
const Engine::ComponentType<RequestClanViewsContainer> requestClanViewsContainerType;

}  // namespace
}  // namespace Quenvale::Clans
