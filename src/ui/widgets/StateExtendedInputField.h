#pragma once

#include <string>

#include "scene/Color.h"
#include "ui/widgets/AtlasImage.h"
#include "widgets/TextInput.h"

namespace Quenvale::GameCore::Views {

// A text field that looks different while it is empty, filled, edited or wrong. Its Target is the background.
class StateExtendedInputField final : public Engine::TextInput {
 public:
  enum class State { Undefined = -1, Empty, Filled, Error, Active };

  bool IsOnError() const { return isOnError; }
  void SetIsOnError(bool value);

  // Updates the look. It has to be called after code has set the text: the field only reacts to the player.
  void UpdateVisualState();
  void SetEmptyState() { ShowState(State::Empty); }
  void SetFilledState() { ShowState(State::Filled); }
  void SetErrorState() { ShowState(State::Error); }
  void SetActiveState() { ShowState(State::Active); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;
  void ShowLook(Look newLook) override;

 private:
  struct StateLook {
    std::string bgSpriteName;  // in the atlas "core"
    Engine::Color fieldColor;
    Engine::Color hintTextColor{0xAC / 255.0f, 0xB6 / 255.0f, 0xB3 / 255.0f, 1};
  };

  State WantedState() const;
  const StateLook& LookOf(State state) const;
  void ShowState(State state);

  StateLook empty{.fieldColor = {0xF9 / 255.0f, 0xF9 / 255.0f, 0xF9 / 255.0f, 1}};
  StateLook filled;
  StateLook error{.hintTextColor = {0x8D / 255.0f, 0x21 / 255.0f, 0x09 / 255.0f, 1}};
  StateLook active;
  bool isOnError = false;
  State currentState = State::Undefined;
  AtlasImage background;
};

}  // namespace Quenvale::GameCore::Views
