#pragma once

#include <concepts>
#include <source_location>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "data/TypeRegister.h"
#include "entities/SystemGroup.h"
#include "game/battle/world/BattleContext.h"

namespace Quenvale::Emberfield::ECS {

// Adds a system to every battle. The system needs a place in kOrder, or the program doesn't start. Each
// system defines a builder in its own .cpp:
//
//   const SystemBuilder tapSystemBuilder = SystemBuilder::For<TapSystem>();
class SystemBuilder {
 public:
  // The constructor of S takes a BattleContext or nothing.
  template <std::derived_from<Engine::System> S>
  static SystemBuilder For(std::source_location place = std::source_location::current()) {
    return SystemBuilder(Engine::ReadableName(typeid(S)), &Add<S>, place);
  }
  SystemBuilder(const SystemBuilder&) = delete;
  SystemBuilder& operator=(const SystemBuilder&) = delete;

  static const std::vector<const SystemBuilder*>& All();  // in their order
  static std::span<const std::string_view> Order();

  const std::string& Name() const { return name; }  // "TapSystem"
  void AddTo(Engine::SystemGroup& systems, const BattleContext& context) const { add(systems, context); }

 private:
  using AddSystem = void (*)(Engine::SystemGroup& systems, const BattleContext& context);

  template <class S>
  static void Add(Engine::SystemGroup& systems, const BattleContext& context) {
    if constexpr (std::constructible_from<S, const BattleContext&>) {
      systems.Add<S>(context);
    } else {
      systems.Add<S>();
    }
  }
  SystemBuilder(std::string_view fullName, AddSystem add, std::source_location place);

  std::string name;
  AddSystem add;
  std::source_location place;
};

}  // namespace Quenvale::Emberfield::ECS
