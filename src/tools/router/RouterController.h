#pragma once

#include <optional>

#include "frame/Task.h"
#include "navigation/router/ScreenCache.h"
#include "scene/Component.h"
#include "tools/router/RoutContainer.h"
#include "tools/router/RouterConfig.h"
#include "tools/utils/SimpleTimer.h"

namespace ToolsCollection::Router {

// Holds the screens of all routes: makes them from their templates, keeps closed ones for the next opening,
// and lets go of those that nobody came back to.
class RouterController final : public Engine::Component {
 public:
  void Init(const RouterConfig& config);

  Engine::Task<Engine::Ref<RoutContainer>> GetOrCreateContainer(const RoutData& routData);
  Engine::Task<> UnloadRouts() { return screens.ReleaseAll(); }
  void Dispose() { Engine::Detach(UnloadRouts()); }

  void SetUserControlState(bool state) { lockUserControlArea->SetActive(!state); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, lockUserControlArea); }

 protected:
  void OnDestroyed() override { Dispose(); }

 private:
  void OnFrame() override;
  void CheckRoutsLifetime();

  Engine::Ref<Engine::SceneObject> lockUserControlArea;  // covers the screen and takes every press
  Emberfield::Services::Router::ScreenCache<RoutContainer> screens;
  RoutBufferData routBuffer;
  std::optional<SimpleTimer> updateTimer;
};

}  // namespace ToolsCollection::Router
