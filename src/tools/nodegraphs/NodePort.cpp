#include "tools/nodegraphs/NodePort.h"

#include <algorithm>
#include <stdexcept>

#include "text/Pattern.h"
#include "tools/nodegraphs/Node.h"
#include "tools/nodegraphs/NodeGraph.h"

namespace CustomEditor::NodeGraphs {
namespace {

bool Fits(ConstraintType constraint, const Tools::Type* input, const Tools::Type* output) {
  if (constraint == ConstraintType::None) return true;
  if (!input || !output) return false;
  if (constraint == ConstraintType::Inherited) return input->IsAssignableFrom(*output);
  if (constraint == ConstraintType::InheritedInverse) return output->IsAssignableFrom(*input);
  return input == output;
}

}  // namespace

PortConnection::PortConnection(const NodePort& port) : name(port.Name()), node(port.GetNode()) {}

void PortConnection::SetNode(NodeGraphs::Node* newNode) {
  node = newNode;
  nodeId.clear();  // or documents could bring the old node back
}

NodePort* PortConnection::Port() const {
  return node && !name.empty() ? node->GetPort(name) : nullptr;
}

void PortConnection::FindNode(const NodeGraph& graph) {
  node = graph.GetNodeById(nodeId);
}

void PortConnection::Describe(Engine::Fields& field) {
  if (node) nodeId = node->Id();
  field("node", nodeId);
  ENGINE_FIELDS(field, name, reroutePoints);
}

NodePort::NodePort(const MemberData& member) : name(member.Path()) {
  SetValueType(member.ReturnType());
  if (const auto* attribute = member.GetAttribute<PortAttribute>()) {
    direction = member.HasAttribute<InputAttribute>() ? PortType::Input : PortType::Output;
    connectionType = attribute->connectionType;
    constraintType = attribute->constraintType;
  }
}

NodePort::NodePort(const NodePort& declared, Node& node) : NodePort(declared) {
  this->node = &node;
  index = 0;
  connections.clear();
}

NodePort::NodePort(std::string name, int index, const Tools::Type* type, PortType direction,
                   ConnectionType connectionType, ConstraintType constraintType, Node& node)
    : name(std::move(name)),
      direction(direction),
      connectionType(connectionType),
      constraintType(constraintType),
      dynamic(true),
      index(index),
      node(&node) {
  SetValueType(type);
}

std::string NodePort::DynamicName() const {
  if (!dynamic) return name;
  static const Engine::Pattern firstWord("^(\\w+)");
  const auto match = firstWord.First(name);
  return match ? match->groups.front() : std::string();
}

void NodePort::SetOwner(Node& owner, std::string ownName) {
  node = &owner;
  name = std::move(ownName);
}

void NodePort::SetValueType(const Tools::Type* type) {
  typeName = type ? type->Name() : std::string();
}

Tools::Value NodePort::GetOutputValue() {
  if (IsInput()) return {};
  if (isAsked)
    throw std::runtime_error("the value of \"" + name + "\" in \"" + node->Title() + "\" depends on itself");
  struct Asking {
    explicit Asking(bool& flag) : flag(flag) { flag = true; }
    ~Asking() { flag = false; }
    bool& flag;
  } const asking(isAsked);
  return node->GetValue(*this);
}

Tools::Value NodePort::GetInputValue() {
  NodePort* connected = Connection();
  return connected ? connected->GetOutputValue() : Tools::Value();
}

std::vector<Tools::Value> NodePort::GetInputValues() {
  std::vector<Tools::Value> values;
  for (NodePort* port : GetConnections()) values.push_back(port->GetOutputValue());
  return values;
}

NodePort* NodePort::Connection() const {
  for (const PortConnection& connection : connections) {
    if (NodePort* port = connection.Port()) return port;
  }
  return nullptr;
}

void NodePort::VerifyConnections() {
  std::erase_if(connections, [](const PortConnection& connection) { return !connection.Port(); });
}

std::vector<NodePort*> NodePort::GetConnections() {
  VerifyConnections();
  std::vector<NodePort*> ports;
  for (const PortConnection& connection : connections) ports.push_back(connection.Port());
  return ports;
}

NodePort* NodePort::GetConnection(int i) {
  NodePort* port = Entry(i).Port();
  if (!port) connections.erase(connections.begin() + i);
  return port;
}

int NodePort::GetConnectionIndex(const NodePort* port) const {
  const auto found =
      std::find_if(connections.begin(), connections.end(),
                   [port](const PortConnection& connection) { return connection.Port() == port; });
  return found == connections.end() ? -1 : static_cast<int>(found - connections.begin());
}

bool NodePort::CanConnectTo(const NodePort& port) const {
  if (port.direction == direction) return false;
  const NodePort& input = IsInput() ? *this : port;
  const NodePort& output = IsInput() ? port : *this;
  return Fits(input.constraintType, input.ValueType(), output.ValueType()) &&
         Fits(output.constraintType, input.ValueType(), output.ValueType());
}

void NodePort::Connect(NodePort* port) {
  if (!port || port == this || IsConnectedTo(port) || port->direction == direction) return;
  for (NodePort* end : {port, this}) {
    if (end->connectionType == ConnectionType::Override) end->ClearConnections();
  }
  connections.emplace_back(*port);
  if (!port->IsConnectedTo(this)) port->connections.emplace_back(*this);
  node->OnCreateConnection(*this, *port);
  port->node->OnCreateConnection(*this, *port);
}

void NodePort::Disconnect(NodePort* port) {
  const auto removeEntries = [](NodePort& from, const NodePort* to) {
    std::erase_if(from.connections,
                  [to](const PortConnection& connection) { return connection.Port() == to; });
  };
  removeEntries(*this, port);
  if (port) removeEntries(*port, this);
  node->OnRemoveConnection(*this);
  if (port) port->node->OnRemoveConnection(*port);
}

void NodePort::ClearConnections() {
  while (!connections.empty()) Disconnect(connections.front().Port());
}

void NodePort::Redirect(const std::vector<Node*>& oldNodes, const std::vector<Node*>& newNodes) {
  for (PortConnection& connection : connections) {
    const auto found = std::find(oldNodes.begin(), oldNodes.end(), connection.GetNode());
    if (found != oldNodes.end())
      connection.SetNode(newNodes.at(static_cast<std::size_t>(found - oldNodes.begin())));
  }
}

void NodePort::SwapConnections(NodePort& targetPort) {
  const std::vector<NodePort*> own = GetConnections();
  const std::vector<NodePort*> others = targetPort.GetConnections();
  ClearConnections();
  targetPort.ClearConnections();
  for (NodePort* port : own) targetPort.Connect(port);
  for (NodePort* port : others) Connect(port);
}

void NodePort::AddConnections(NodePort& targetPort) {
  for (NodePort* port : targetPort.GetConnections()) Connect(port);
}

void NodePort::MoveConnections(NodePort& targetPort) {
  for (NodePort* port : GetConnections()) targetPort.Connect(port);
  ClearConnections();
}

void NodePort::FindConnectedNodes(const NodeGraph& graph) {
  for (PortConnection& connection : connections) connection.FindNode(graph);
}

void NodePort::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, name, typeName, direction, connectionType, constraintType, dynamic, index,
                connections);
}

}  // namespace CustomEditor::NodeGraphs
