#include "game/input/InputService.h"

#include <stdexcept>

#include "game/battle/components/Taps.h"

namespace Quenvale::Emberfield::ECS {

void InputService::RegisterInput(const InputData& inputData) {
  if (inputData.Type != InputType::Tap) {
    throw std::out_of_range("There is no input of the type " + Engine::NameOf(inputData.Type));
  }
  world.Create(Tap{.Position = inputData.Position});
}

}  // namespace Quenvale::Emberfield::ECS
