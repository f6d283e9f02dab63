#pragma once

#include <string>
#include <typeindex>

namespace ToolsCollection {

// A type's name as messages have it, without its namespace: "ConfigsProvider".
std::string SimpleName(std::type_index type);

}  // namespace ToolsCollection
