#pragma once

#include <array>
#include <memory>
#include <string>

#include "frame/Task.h"
#include "navigation/fitting/atlases/Atlas.h"
#include "scene/Color.h"
#include "widgets/TextInput.h"

namespace Quenvale::GameCore::Views {

// A field to write in that looks different while it is empty, filled, being edited, or wrong. Its background
// is what the field targets.
class StateExtendedInputField final : public Engine::TextInput {
 public:
  enum class State { Undefined = -1, Empty, Filled, Error, Active };

  bool IsOnError() const { return isOnError; }
  void SetIsOnError(bool value);

  // Finds the look anew: the field does so itself whenever it is touched, but not when code sets its text.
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
  void ShowState(State state);
  Engine::Task<> ShowBackground(std::string spriteName);

  StateLook empty{.fieldColor = {0xF9 / 255.0f, 0xF9 / 255.0f, 0xF9 / 255.0f, 1}};
  StateLook filled;
  StateLook error{.hintTextColor = {0x8D / 255.0f, 0x21 / 255.0f, 0x09 / 255.0f, 1}};
  StateLook active;
  bool isOnError = false;
  State currentState = State::Undefined;
  std::shared_ptr<Resolutor::Atlas> atlas;
  int latestRequest = 0;  // backgrounds of earlier ones that arrive late are not shown
};

}  // namespace Quenvale::GameCore::Views
