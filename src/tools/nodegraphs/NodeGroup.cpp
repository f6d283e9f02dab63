#include "tools/nodegraphs/NodeGroup.h"

#include "tools/nodegraphs/NodeGraph.h"

namespace CustomEditor::NodeGraphs {
namespace {
const NodeType<NodeGroup> nodeGroupType;
}

std::vector<Node*> NodeGroup::GetNodes() const {
  std::vector<Node*> found;
  if (!Graph()) return found;
  for (const auto& node : Graph()->Nodes()) {
    if (CheckNodePosition(*node)) found.push_back(node.get());
  }
  return found;
}

bool NodeGroup::CheckNodePosition(const Node& node) const {
  constexpr float kTitleHeight = 30;
  if (&node == this) return false;
  const Engine::Vector2 place = node.Position() - Position();
  return place.x >= 0 && place.y >= 0 && place.x <= static_cast<float>(width) &&
         place.y <= static_cast<float>(height) + kTitleHeight;
}

void NodeGroup::Reflect(Tools::Members<NodeGroup>& member) {
  member.Base<Node>();
  member("width", &NodeGroup::width, Tools::Saved());
  member("height", &NodeGroup::height, Tools::Saved());
  member("bgColor", &NodeGroup::bgColor, Tools::Saved());
  member("titleColor", &NodeGroup::titleColor, Tools::Saved());
}

}  // namespace CustomEditor::NodeGraphs
