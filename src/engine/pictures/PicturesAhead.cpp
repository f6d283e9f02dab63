#include "application/Application.h"
#include "input/PointerEvents.h"
#include "pictures/Sprite.h"
#include "scene/Component.h"
#include "scene/ComponentType.h"

namespace Engine {
namespace {

// Reads atlases before anything shows them: when its object becomes active or, with `whenPressed`, when a
// finger presses its button, so that the pictures are there when the finger is lifted.
//
//   { "PicturesAhead": { "atlases": ["camp", "clans"], "whenPressed": true } }
class PicturesAhead final : public Component, public PointerDownHandler {
 public:
  void OnPointerDown(const PointerEvent&) override {
    if (whenPressed) Read();
  }

  void Describe(Fields& field) override { ENGINE_FIELDS(field, atlases, whenPressed); }

 private:
  void OnEnabled() override {
    if (!whenPressed) Read();
  }
  void Read() const {
    for (const std::string& atlas : atlases) The<Pictures>().ReadAhead(atlas);
  }

  std::vector<std::string> atlases;
  bool whenPressed = false;
};

const ComponentType<PicturesAhead> picturesAheadType;

}  // namespace
}  // namespace Engine
