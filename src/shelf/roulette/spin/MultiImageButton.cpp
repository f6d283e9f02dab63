#include <vector>

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

// A button made of several pictures, which all change colour when it is pressed or disabled.
class MultiImageButton final : public Engine::Button {
 public:
  void Describe(Engine::Fields& field) override {
    Button::Describe(field);
    ENGINE_FIELDS(field, graphics, pressedColor, disabledColor, fadeDuration);
  }

 protected:
  void ShowLook(Look newLook) override {
    Button::ShowLook(newLook);
    const Engine::Color color = newLook == Look::Pressed    ? pressedColor
                                : newLook == Look::Disabled ? disabledColor
                                                            : Engine::Color::White();
    Engine::StopMotions(*this);
    for (const auto& graphic : graphics)
      Engine::Animate(*this).InRealTime().Tint(*graphic, color, fadeDuration);
  }

 private:
  std::vector<Engine::Ref<Engine::Graphic>> graphics;
  Engine::Color pressedColor{0.78f, 0.78f, 0.78f, 1};
  Engine::Color disabledColor{0.78f, 0.78f, 0.78f, 0.5f};
  float fadeDuration = 0.1f;
};
const Engine::ComponentType<MultiImageButton> multiImageButtonType;

}  // namespace
}  // namespace Quenvale::GameCore::Features::Roulette
