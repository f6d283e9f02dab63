#pragma once

#include "scene/SceneObject.h"

namespace Quenvale::GameCore::PersistentObjectUtils {

// Takes the object out of its parent and keeps it when another scene is loaded.
inline void MarkPersistent(Engine::SceneObject& object) {
  object.SurviveSceneLoads();
}
inline void MarkPersistent(Engine::Component& component) {
  component.Object().SurviveSceneLoads();
}

template <class Target>
void MakePersistent(Target& target) {
  MarkPersistent(target);
}

}  // namespace Quenvale::GameCore::PersistentObjectUtils
