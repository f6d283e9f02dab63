#include "scene/Component.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

// Shows a shadow at the edge of the screen while its own object, a bar of tabs, is gone from there.
class TabBarShadowController final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, shadowObject); }

 protected:
  void OnEnabled() override { shadowObject->SetActive(false); }
  void OnDisabled() override {
    if (shadowObject) shadowObject->SetActive(true);
  }

 private:
  Engine::Ref<Engine::SceneObject> shadowObject;
};

const Engine::ComponentType<TabBarShadowController> tabBarShadowControllerType;

}  // namespace
}  // namespace Quenvale::Clans
