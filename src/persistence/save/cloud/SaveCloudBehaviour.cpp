#include "persistence/save/cloud/SaveCloudBehaviour.h"

#include "core/results/DelegateUtils.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Save {

void SaveCloudBehaviour::OnSaveLoaded(const std::string& text) {
  Engine::Destroy(Object());
  DelegateUtils::SafeInvoke(query.OnSaveLoaded, EncodedSave{text});
}

void SaveCloudBehaviour::OnLoadFailed() {
  Engine::Destroy(Object());
  DelegateUtils::SafeInvoke(query.OnFail);
}

}  // namespace Quenvale::GameCore::Features::Save
