#include "libs/json/JsonPointer.h"

#include "text/Numbers.h"
#include "text/Unicode.h"

namespace Quenvale::GameCore {

using Engine::Json;

JsonPointer::JsonPointer(std::string_view text) {
  for (const std::string_view node : Engine::Split(text, "/")) nodes.emplace_back(node);
}

JsonPointer JsonPointer::Parent() const {
  JsonPointer parent = *this;
  if (!parent.nodes.empty()) parent.nodes.pop_back();
  return parent;
}

std::string JsonPointer::ToString() const {
  std::string text;
  for (const std::string& node : nodes) text += (&node == &nodes.front() ? "" : "/") + node;
  return text;
}

const Json* JsonPointer::Traverse(const Json& target) const {
  const Json* found = &target;
  for (const std::string& node : nodes) {
    // An optional slash at the beginning makes the first node empty.
    if (&node == &nodes.front() && node.empty()) continue;
    if (found->IsArray()) {
      if (!JsonPointerNode::IsValidIndex(node)) return nullptr;
      found = &(*found)[JsonPointerNode::AsIndex(node)];
    } else if (found->IsObject()) {
      found = &(*found)[node];
    }
    if (found->IsMissing()) return nullptr;
  }
  return found;
}

bool JsonPointerNode::IsValidIndex(std::string_view node) {
  return IsEndOfArray(node) || Engine::ParseInt64(node).value_or(-1) >= 0;
}

std::size_t JsonPointerNode::AsIndex(std::string_view node) {
  return static_cast<std::size_t>(Engine::ParseInt64(node).value_or(0));
}

}  // namespace Quenvale::GameCore
