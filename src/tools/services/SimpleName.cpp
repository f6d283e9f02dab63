#include "tools/services/SimpleName.h"

#include "data/TypeRegister.h"

namespace ToolsCollection {

std::string SimpleName(std::type_index type) {
  const std::string name = Engine::ReadableName(type);
  const std::size_t end = name.find('<');  // what a template is made for has dots of its own
  const std::size_t dot = name.rfind('.', end);
  const std::size_t begin = dot == std::string::npos ? 0 : dot + 1;
  return name.substr(begin, end == std::string::npos ? end : end - begin);
}

}  // namespace ToolsCollection
