#pragma once

#include <memory>
#include <string>
#include <vector>

#include "tools/nodegraphs/Node.h"

namespace CustomEditor::NodeGraphs {

using NodeList = std::vector<std::unique_ptr<Node>>;
// Documents keep each node as { "TYPE": { fields } }.
void DescribeValue(Engine::Field& field, NodeList& nodes);

// Nodes and how they are connected, in one settings document.
class NodeGraph : public Models::ScriptableEntity {
 public:
  const NodeList& Nodes() const { return nodes; }

  virtual Node& AddNode(const Tools::Type& type);  // throws if that is no class of nodes
  virtual void RemoveNode(Node& node);             // destroys the node
  // The copy is not connected.
  virtual Node& CopyNode(Node& original);
  virtual void Clear();
  Node* GetNodeById(const std::string& id) const;  // null if there is no such node

  // Another graph with nodes of its own, a new id, and " (Clone)" behind its title.
  std::unique_ptr<NodeGraph> Clone() const;

  // Call it after reading a node, whose connections know other nodes only by their ids.
  void FindConnectedNodes(Node& node) const;
  void Describe(Engine::Fields& field) override;

 private:
  Node& Keep(std::unique_ptr<Node> node);

  NodeList nodes;
};

}  // namespace CustomEditor::NodeGraphs
