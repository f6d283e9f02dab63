#include "tools/utils/SimpleName.h"

#include "data/TypeRegister.h"

namespace ToolsCollection {

std::string SimpleName(std::type_index type) {
  return std::string(SimpleName(std::string_view(Engine::ReadableName(type))));
}

std::string_view SimpleName(std::string_view typeName) {
  const std::string_view name =
      typeName.substr(0, typeName.find('<'));  // template arguments can contain dots, too
  return name.substr(name.rfind('.') + 1);
}

}  // namespace ToolsCollection
