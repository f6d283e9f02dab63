#pragma once

#include <string>
#include <unordered_map>

#include "frame/Task.h"
#include "navigation/router/LoadingScreenContainer.h"
#include "navigation/router/LoadingScreenData.h"
#include "scene/Component.h"

namespace Emberfield::Services::Router {

// Holds the loading screens above all scenes. The one that the boot scene shows is taken over, so the player
// sees one picture until the game is there.
class LoadingScreensController final : public Engine::Component {
 public:
  // Null if `screenData` is null and the screen doesn't exist yet.
  Engine::Task<Engine::Ref<LoadingScreenContainer>> GetOrCreateScreen(std::string screenKey,
                                                                      const LoadingScreenData* screenData);
  Engine::Ref<LoadingScreenContainer> GetScreen(const std::string& screenKey) const;
  void Dispose();

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, container); }

 protected:
  void OnCreated() override;
  void OnDestroyed() override { Dispose(); }

 private:
  struct Loaded {
    Engine::Ref<LoadingScreenContainer> screen;
    Quenvale::GameCore::CatalogObjectAsset asset;  // empty for the boot scene's screen
  };

  void TakeOver(LoadingScreenContainer& screen);

  Engine::Ref<Engine::SceneObject> container;
  std::unordered_map<std::string, Loaded> screens;
};

}  // namespace Emberfield::Services::Router
