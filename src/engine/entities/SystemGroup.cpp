#include "entities/SystemGroup.h"

#include <typeinfo>

#include "application/Log.h"
#include "data/TypeRegister.h"

namespace Engine {

void SystemGroup::Add(std::unique_ptr<System> system) {
  const System& added = *system;
  members.push_back({ReadableName(typeid(added)), std::move(system)});
}

void SystemGroup::Init() {
  for (auto& [name, system] : members) {
    Guarded(name, [&] { system->Init(world); });
  }
}

void SystemGroup::Run() {
  for (auto& [name, system] : members) {
    Guarded(name, [&] { system->Run(world); });
  }
}

}  // namespace Engine
