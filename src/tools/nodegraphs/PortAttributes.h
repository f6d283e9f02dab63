#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "data/Names.h"
#include "tools/reflection/Attribute.h"
#include "tools/reflection/Type.h"

namespace CustomEditor::NodeGraphs {

enum class PortType { Input, Output };
ENGINE_NAMES(PortType, Input, Output)

enum class ConnectionType { Multiple, Override };  // a new connection joins the others, or takes their place
ENGINE_NAMES(ConnectionType, Multiple, Override)

// The type that an output needs for an input: any, one that derives from the input's type, the same, or one
// from which the input's type derives.
enum class ConstraintType { None, Inherited, Strict, InheritedInverse };
ENGINE_NAMES(ConstraintType, None, Inherited, Strict, InheritedInverse)

struct PortAttribute : Tools::Attribute {
  explicit PortAttribute(ConnectionType connection, ConstraintType constraint)
      : connectionType(connection), constraintType(constraint) {}
  ConnectionType connectionType;
  ConstraintType constraintType;
};

// These mark a member as a port.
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

// The type of a port that passes no value.
class EmptyPort {
  EmptyPort() = default;
};

}  // namespace CustomEditor::NodeGraphs
