#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "data/Json.h"

namespace Quenvale::GameCore {

// The way to a value in a JSON document, as "/heroes/2/name". Names stand as they are: nothing is escaped.
class JsonPointer {
 public:
  explicit JsonPointer(std::string_view text);

  const std::vector<std::string>& Nodes() const { return nodes; }
  const std::string& LastNode() const { return nodes.back(); }
  JsonPointer Parent() const;
  std::string ToString() const;

  // Null if it leads nowhere. A value that holds no others is the end of the way.
  const Engine::Json* Traverse(const Engine::Json& target) const;

 private:
  std::vector<std::string> nodes;
};

// A place in an array as a pointer names it. "-" stands behind the last one.
namespace JsonPointerNode {

inline bool IsEndOfArray(std::string_view node) {
  return node == "-";
}
bool IsValidIndex(std::string_view node);
std::size_t AsIndex(std::string_view node);  // 0 for what is none

}  // namespace JsonPointerNode
}  // namespace Quenvale::GameCore
