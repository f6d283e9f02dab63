// Lets a script decide how the platform's store answers when the game connects to it.

#include <stdexcept>

#include "application/Application.h"
#include "monetisation/store/PlatformStore.h"
#include "script/ScriptCommand.h"

namespace Quenvale::GameCore::Features::Store {
namespace {

Engine::Task<> SetStart(std::string kind) {
  const auto start = Engine::FromName<StoreStart>(kind);
  if (!start) {
    throw std::runtime_error("it takes one of: " + std::string(EngineNames(StoreStart()).names));
  }
  Engine::The<PlatformStore>().Start = *start;
  co_return;
}

const Engine::ScriptCommand store("store", "Well|Failing|Silent: how the platform's store starts from now on",
                                  SetStart);

}  // namespace
}  // namespace Quenvale::GameCore::Features::Store
