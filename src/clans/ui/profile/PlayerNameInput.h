#pragma once

#include <string>

#include "events/Event.h"
#include "scene/Component.h"
#include "ui/widgets/ErrorInputView.h"
#include "ui/widgets/StateExtendedInputField.h"

namespace Quenvale::Clans {

// The field in which a player writes his name. The template clans/PlayerName also shows a counter near the
// limit.
class PlayerNameInput final : public Engine::Component {
 public:
  Engine::Event<> EditEnded;

  // Blanks at the ends don't count.
  std::string Name() const;
  void SetName(const std::string& name);
  void Write() { nameInput->Activate(); }
  void StopWriting() { nameInput->Deactivate(); }

  // Shows what is wrong with the name, if anything is.
  bool Validate();
  void HideError() { nameError->SetIsError(false); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, nameInput, nameError); }

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<GameCore::Views::StateExtendedInputField> nameInput;
  Engine::Ref<GameCore::Views::ErrorInputView> nameError;
};

}  // namespace Quenvale::Clans
