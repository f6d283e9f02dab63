#include "libs/ui/SubmitableInputField.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {
const Engine::ComponentType<SubmitableInputField> type;
}
}  // namespace Quenvale::GameCore
