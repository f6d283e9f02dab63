#include "application/Application.h"
#include "frame/Clock.h"
#include "scene/Component.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

// Spins its object clockwise.
class QVClansRotator final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, speed); }

 private:
  void OnFrame() override;

  float speed = 270;  // degrees a second
};

const Engine::ComponentType<QVClansRotator> clansRotatorType;

void QVClansRotator::OnFrame() {
  auto& transform = Object().GetTransform();
  Engine::Vector3 rotation = transform.LocalRotation();
  rotation.z -= speed * Engine::The<Engine::Clock>().FrameTime();
  transform.SetLocalRotation(rotation);
}

}  // namespace
}  // namespace Quenvale::Clans
