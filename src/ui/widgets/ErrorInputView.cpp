#include "ui/widgets/ErrorInputView.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Views {
namespace {

const Engine::ComponentType<ErrorInputView> errorInputViewType;

}  // namespace

void ErrorInputView::SetIsError(bool value) {
  if (isError == value) return;
  isError = value;
  title->SetColor(isError ? titleErrorColor : titleNormalColor);
  inputField->SetIsOnError(isError);
  errorTextContainer->SetActive(isError);
}

void ErrorInputView::SetErrorMessage(const std::string& message) {
  if (errorMessage == message) return;
  errorMessage = message;
  errorText->SetText(message);
}

void ErrorInputView::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, title, titleNormalColor, titleErrorColor, inputField, errorTextContainer, errorText);
}

}  // namespace Quenvale::GameCore::Views
