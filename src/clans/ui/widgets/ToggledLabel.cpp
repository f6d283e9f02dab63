#include "scene/Component.h"
#include "scene/ComponentType.h"
#include "widgets/Text.h"
#include "widgets/Toggle.h"

namespace Quenvale::Clans {
namespace {

class ToggledLabel final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, inactiveColor, activeColor, toggle, textLabel);
  }

 protected:
  void OnCreated() override {
    Show(toggle->IsOn());
    toggle->ValueChanged.Add(*this, [this](bool isOn) { Show(isOn); });
  }

 private:
  void Show(bool isOn) { textLabel->SetColor(isOn ? activeColor : inactiveColor); }

  Engine::Color inactiveColor{0x38 / 255.0f, 0x2E / 255.0f, 0x28 / 255.0f, 1};
  Engine::Color activeColor{0x8D / 255.0f, 0x21 / 255.0f, 0x09 / 255.0f, 1};
  Engine::Ref<Engine::Toggle> toggle;
  Engine::Ref<Engine::Text> textLabel;
};

const Engine::ComponentType<ToggledLabel> toggledLabelType;

}  // namespace
}  // namespace Quenvale::Clans
