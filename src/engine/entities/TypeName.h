#pragma once

#include <string>
#include <typeinfo>

namespace Engine {

// The name of a type as the source has it, without its namespaces; for messages.
std::string TypeName(const std::type_info& type);

}  // namespace Engine
