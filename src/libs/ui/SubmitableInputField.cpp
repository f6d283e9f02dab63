/*
 * Defines the component type of SubmitableInputField, whose one method is in the header.
 */
#include "libs/ui/SubmitableInputField.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {
const Engine::ComponentType<SubmitableInputField> submitableInputFieldType;
}
}  // namespace Quenvale::GameCore
