#include "tools/nodegraphs/NodeGraph.h"

#include <algorithm>

#include "application/Log.h"
#include "data/Settings.h"

namespace CustomEditor::NodeGraphs {
namespace {

const Engine::SettingsType<NodeGraph> nodeGraphType;

// The class may have changed since the node was saved. So fields that no longer fit are logged and skipped.
void ReadFields(const Engine::Json& fields, Node& node, const std::string& place) {
  Engine::FieldContext context(Engine::FieldContext::Manner::Lasting, place);
  Engine::Field field(context, fields);
  DescribeValue(field, node);
  for (const std::string& problem : context.Problems()) Engine::Log::Warning("NodeGraphs", problem);
}

std::unique_ptr<Node> ReadNode(Engine::Field& field) {
  if (!field.Given().IsObject() || field.Given().Count() != 1) {
    field.AddWrongKind("{\"TYPE\": {fields}}");
    return nullptr;
  }
  const auto& [typeName, fields] = field.Given().Members().front();
  try {
    const std::type_index nodeType = Engine::TypeRegister<Engine::SettingsObject>::Get(typeName).type;
    auto node = Models::ScriptableData::Create<Node>(nodeType);
    if (!node) throw std::runtime_error(typeName + " is no node");
    ReadFields(fields, *node, field.Context().Document() + ": " + field.Place());
    node->GenerateId();
    return node;
  } catch (const std::exception& error) {
    field.AddProblem(error.what());
    return nullptr;
  }
}

}  // namespace

void DescribeValue(Engine::Field& field, NodeList& nodes) {
  if (!field.IsReading()) {
    field.Write(Engine::Json::Array());
    for (const auto& kept : nodes) {
      const Node& node = *kept;
      field.Target().Add(Engine::Json::Object({{Engine::ReadableName(typeid(node)), Engine::ToJson(node)}}));
    }
    return;
  }
  if (!field.Given().IsArray()) return field.AddWrongKind("a list");
  nodes.clear();
  for (const Engine::Json& given : field.Given().Items()) {
    const std::string name = std::to_string(nodes.size());
    Engine::Field place(field, name, given);
    auto node = ReadNode(place);
    if (!node) continue;
    // Connections name nodes by their ids.
    const bool isKnown =
        std::any_of(nodes.begin(), nodes.end(), [&](const auto& other) { return *other == *node; });
    if (isKnown) place.AddProblem("has the id of another node");
    nodes.push_back(std::move(node));
  }
}

Node& NodeGraph::Keep(std::unique_ptr<Node> node) {
  node->SetParent(this);
  return *nodes.emplace_back(std::move(node));
}

Node& NodeGraph::AddNode(const Tools::Type& nodeType) {
  Node& node = Keep(Node::Create<Node>(nodeType.Index()));
  node.OnEnabled();
  return node;
}

void NodeGraph::RemoveNode(Node& node) {
  node.ClearConnections();
  std::erase_if(nodes, [&](const auto& kept) { return kept.get() == &node; });
}

Node& NodeGraph::CopyNode(Node& original) {
  Node& copy = Keep(original.Clone());
  copy.ClearConnections();
  return copy;
}

void NodeGraph::Clear() {
  while (!nodes.empty()) RemoveNode(*nodes.back());
}

Node* NodeGraph::GetNodeById(const std::string& id) const {
  const auto found =
      std::find_if(nodes.begin(), nodes.end(), [&](const auto& node) { return node->Id() == id; });
  return found == nodes.end() ? nullptr : found->get();
}

std::unique_ptr<NodeGraph> NodeGraph::Clone() const {
  auto copy = ScriptableData::Create<NodeGraph>(typeid(*this));
  Engine::ReadTolerantly(Engine::ToJson(*this), *copy);
  copy->SetName(Name());
  copy->MarkAsClone();
  return copy;
}

void NodeGraph::FindConnectedNodes(Node& node) const {
  for (NodePort* port : node.Ports()) port->FindConnectedNodes(*this);
}

void NodeGraph::Describe(Engine::Fields& field) {
  ScriptableEntity::Describe(field);
  ENGINE_FIELDS(field, nodes);
  if (!field.IsReading()) return;
  for (const auto& node : nodes) {
    node->SetParent(this);
    FindConnectedNodes(*node);
  }
  // All nodes exist now, so changed ports can find their partners.
  for (const auto& node : nodes) node->OnEnabled();
}

}  // namespace CustomEditor::NodeGraphs
