#pragma once

#include <vector>

#include "scene/Color.h"
#include "tools/nodegraphs/Node.h"

namespace CustomEditor::NodeGraphs {

// A frame on an editor's canvas around the nodes that lie in it.
class NodeGroup final : public Node {
 public:
  std::vector<Node*> GetNodes() const;
  bool CheckNodePosition(const Node& node) const;

  static void Reflect(Tools::Members<NodeGroup>& member);

 private:
  int width = 400;
  int height = 400;
  Engine::Color bgColor{1, 1, 1, 0.1f};
  Engine::Color titleColor;
};

}  // namespace CustomEditor::NodeGraphs
