#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "data/Json.h"

namespace Quenvale::GameCore {

// The path to a value in a JSON document, such as "/heroes/2/name". Names in it are not escaped.
class JsonPointer {
 public:
  explicit JsonPointer(std::string_view text);

  const std::vector<std::string>& Nodes() const { return nodes; }
  const std::string& LastNode() const { return nodes.back(); }
  JsonPointer Parent() const;
  std::string ToString() const;

  // Null if there is no such value. The path ends at a text or a number, even if more names follow.
  const Engine::Json* Traverse(const Engine::Json& target) const;

 private:
  std::vector<std::string> nodes;
};

// A node of a path can be an index in an array. "-" is the place after the last element.
namespace JsonPointerNode {

inline bool IsEndOfArray(std::string_view node) {
  return node == "-";
}
bool IsValidIndex(std::string_view node);
std::size_t AsIndex(std::string_view node);  // 0 if the node is no index

}  // namespace JsonPointerNode
}  // namespace Quenvale::GameCore
