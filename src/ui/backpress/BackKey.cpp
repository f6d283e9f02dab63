#include "core/host/QVGC.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/backpress/BackPressFeature.h"
#include "widgets/Button.h"
#include "widgets/Dropdown.h"

namespace Quenvale::GameCore::Features::BackPress {
namespace {

// Lets the back key close a pop-up that also closes with a tap beside it. Its object has to be active exactly
// while the pop-up is open.
class BackKey final : public Engine::Component, public IBackPressListener {
 public:
  bool OnBackPress() override {
    button ? button->Clicked.Raise() : Dropdown().Close();
    return true;
  }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, button); }

 protected:
  void OnEnabled() override {
    if (auto* keys = BackPressFeatureExtensions::BackPress(*QVGC::Features())) keys->AddListener(*this);
  }
  void OnDisabled() override {
    if (auto* keys = BackPressFeatureExtensions::BackPress(*QVGC::Features())) keys->RemoveListener(*this);
  }

 private:
  Engine::Dropdown& Dropdown() const {
    const Engine::SceneObject* above = &Object();
    while (!above->Find<Engine::Dropdown>()) above = above->Parent();
    return above->Get<Engine::Dropdown>();
  }

  Engine::OptionalRef<Engine::Button> button;  // closes the pop-up; empty for the list of a Dropdown
};

const Engine::ComponentType<BackKey> backKeyType;

}  // namespace
}  // namespace Quenvale::GameCore::Features::BackPress
