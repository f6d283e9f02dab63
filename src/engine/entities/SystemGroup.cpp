#include "entities/SystemGroup.h"

#include <typeinfo>

#include "application/Log.h"
#include "entities/TypeName.h"

namespace Engine {

void SystemGroup::Add(std::unique_ptr<System> system) {
  const System& added = *system;
  members.push_back({TypeName(typeid(added)), std::move(system)});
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
