#pragma once

#include "scene/Component.h"
#include "widgets/Button.h"
#include "widgets/TextInput.h"

namespace Quenvale::GameCore {

// A button that lets the player write in a field elsewhere.
class InputFieldButton final : public Engine::Component {
 public:
  void Activate() { inputField->Activate(); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::TextInput> inputField;
};

}  // namespace Quenvale::GameCore
