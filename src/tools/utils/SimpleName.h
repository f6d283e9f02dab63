#pragma once

#include <string>
#include <string_view>
#include <typeindex>

namespace ToolsCollection {

// A type's name as messages have it, without its namespace: "ConfigsProvider".
std::string SimpleName(std::type_index type);
std::string_view SimpleName(std::string_view typeName);

}  // namespace ToolsCollection
