#pragma once

#include <cstdint>
#include <string>

#include "frame/Task.h"
#include "navigation/router/RoutContainer.h"
#include "navigation/router/RouterConfig.h"
#include "navigation/router/ScreenCache.h"
#include "pictures/Camera.h"
#include "scene/Component.h"

namespace Emberfield::Services::Router {

// Makes the screens of all routes from their templates, keeps closed ones for the next opening, and deletes
// those that stay closed for long.
class RouterController final : public Engine::Component {
 public:
  void SetBufferData(const RoutBufferData& data) { routBuffer = data; }

  Engine::Task<Engine::Ref<RoutContainer>> GetOrCreateContainer(const RoutData& routData, int sortOrder);
  Engine::Task<> UnloadRouts() { return screens.ReleaseAll(); }
  void Dispose() { Engine::Detach(UnloadRouts()); }  // without waiting

  void SetUserControlState(bool state) { lockUserControlArea->SetActive(!state); }
  Engine::Ref<Engine::Camera> UICamera();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnDestroyed() override { Dispose(); }

 private:
  void OnFrame() override;
  Engine::Task<Engine::Ref<RoutContainer>> CreateContainer(const RoutData& routData);

  Engine::Ref<Engine::SceneObject> lockUserControlArea;  // covers the screen and takes every press
  Engine::Ref<Engine::SceneObject> routTransform;        // parent of the screens on the stack
  Engine::Ref<Engine::SceneObject> globalRoutTransform;  // parent of the screens of global routes
  std::string uiCameraTag = "UI Camera";

  ScreenCache<RoutContainer> screens;
  std::int64_t lastCheckTime = 0;
  RoutBufferData routBuffer;
  Engine::Ref<Engine::Camera> uiCamera;
};

}  // namespace Emberfield::Services::Router
