#include "tools/utils/PersistentObject.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace ToolsCollection {
namespace {
const Engine::ComponentType<PersistentObject> persistentObjectType;
}

void PersistentObject::OnCreated() {
  Object().SurviveSceneLoads();
}

}  // namespace ToolsCollection
