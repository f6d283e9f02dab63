#pragma once

#include "persistence/save/cloud/CloudQueries.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Features::Save {

// Passes the answer of a platform's cloud on to one query, and destroys its own scene object.
class SaveCloudBehaviour final : public Engine::Component {
 public:
  void Inject(LoadQuery newQuery) { query = std::move(newQuery); }

  void OnSaveLoaded(const std::string& text);
  void OnLoadFailed();

 private:
  LoadQuery query;
};

}  // namespace Quenvale::GameCore::Features::Save
