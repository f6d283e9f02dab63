#include <vector>

#include "scene/Component.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "widgets/Toggle.h"

namespace Quenvale::Clans {
namespace {

// Shows objects while a switch is on. Their template decides whether they are shown at first.
class ToggledObjectsGroup final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, toggle, toggledObjects); }

 protected:
  void OnCreated() override {
    toggle->ValueChanged.Add(*this, [this](bool isOn) {
      for (const auto& object : toggledObjects) object->SetActive(isOn);
    });
  }

 private:
  Engine::Ref<Engine::Toggle> toggle;
  std::vector<Engine::Ref<Engine::SceneObject>> toggledObjects;
};

const Engine::ComponentType<ToggledObjectsGroup> toggledObjectsGroupType;

}  // namespace
}  // namespace Quenvale::Clans
