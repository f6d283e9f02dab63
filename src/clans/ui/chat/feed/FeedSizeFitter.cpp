#include "application/Application.h"
#include "pictures/Screen.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

// Leaves room on both sides of a chat if the window is wider in proportion than `referenceResolution`.
class FeedSizeFitter final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, referenceResolution, normalizedPadding);
  }

 protected:
  void OnStart() override {
    const Engine::Vector2 screen = Engine::The<Engine::Screen>().Size();
    if (screen.x / referenceResolution.x <= screen.y / referenceResolution.y) return;
    auto& rect = Object().Rect();
    rect.SetAnchors({normalizedPadding, rect.AnchorMin().y}, {1 - normalizedPadding, rect.AnchorMax().y});
  }

 private:
  Engine::Vector2 referenceResolution;
  float normalizedPadding = 0;  // a share of the width
};

const Engine::ComponentType<FeedSizeFitter> feedSizeFitterType;

}  // namespace
}  // namespace Quenvale::Clans
