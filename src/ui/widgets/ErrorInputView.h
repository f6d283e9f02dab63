#pragma once

#include <string>

#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "ui/widgets/StateExtendedInputField.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Views {

// A field to write in, with a title above it and a line below that says what is wrong.
class ErrorInputView final : public Engine::Component {
 public:
  bool IsError() const { return isError; }
  void SetIsError(bool value);
  const std::string& ErrorMessage() const { return errorMessage; }
  void SetErrorMessage(const std::string& message);

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<Engine::Text> title;
  Engine::Color titleNormalColor;
  Engine::Color titleErrorColor{0x8D / 255.0f, 0x21 / 255.0f, 0x09 / 255.0f, 1};
  Engine::Ref<StateExtendedInputField> inputField;
  Engine::Ref<Engine::SceneObject> errorTextContainer;
  Engine::Ref<Engine::Text> errorText;
  bool isError = false;
  std::string errorMessage;
};

}  // namespace Quenvale::GameCore::Views
