#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "data/Names.h"
#include "tools/reflection/Attribute.h"
#include "tools/reflection/Type.h"

// What a node class says of its members, and of itself.
namespace CustomEditor::NodeGraphs {

enum class PortType { Input, Output };
ENGINE_NAMES(PortType, Input, Output)

enum class ConnectionType { Multiple, Override };  // a new connection joins the others, or takes their place
ENGINE_NAMES(ConnectionType, Multiple, Override)

// What the type of an output has to be to that of the input: anything, one of its kind, the same, or one of
// which it is a kind.
enum class ConstraintType { None, Inherited, Strict, InheritedInverse };
ENGINE_NAMES(ConstraintType, None, Inherited, Strict, InheritedInverse)

struct PortAttribute : Tools::Attribute {
  explicit PortAttribute(ConnectionType connection, ConstraintType constraint)
      : connectionType(connection), constraintType(constraint) {}
  ConnectionType connectionType;
  ConstraintType constraintType;
};

// The member is a port that takes values, or one that gives them.
struct InputAttribute final : PortAttribute {
  explicit InputAttribute(ConnectionType connection = ConnectionType::Multiple,
                          ConstraintType constraint = ConstraintType::None)
      : PortAttribute(connection, constraint) {}
};
struct OutputAttribute final : PortAttribute {
  explicit OutputAttribute(ConnectionType connection = ConnectionType::Multiple,
                           ConstraintType constraint = ConstraintType::None)
      : PortAttribute(connection, constraint) {}
};

// For editors: graphs themselves don't look at these.
struct DisallowMultipleNodesAttribute final : Tools::Attribute {
  explicit DisallowMultipleNodesAttribute(int max = 1) : max(max) {}
  int max;
};
struct RequireNodesAttribute final : Tools::Attribute {
  explicit RequireNodesAttribute(std::vector<const Tools::Type*> nodeTypes)
      : nodeTypes(std::move(nodeTypes)) {}
  bool Requires(const Tools::Type* nodeType) const {
    return nodeType && std::find(nodeTypes.begin(), nodeTypes.end(), nodeType) != nodeTypes.end();
  }
  std::vector<const Tools::Type*> nodeTypes;
};

// The type of a port that only connects.
class EmptyPort {
  EmptyPort() = default;
};

}  // namespace CustomEditor::NodeGraphs
