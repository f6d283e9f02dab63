#include "application/Application.h"
#include "input/PointerEvents.h"
#include "pictures/Sprite.h"
#include "scene/Component.h"
#include "scene/ComponentType.h"

namespace Engine {
namespace {

// Has atlases read before anything shows them: as soon as its object is active or, on a button, as a finger
// goes down, so that the page is there when the finger leaves.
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
