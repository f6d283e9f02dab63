#pragma once

#include <string>
#include <vector>

#include "tools/collections/SerializableDictionary.h"
#include "tools/nodegraphs/Node.h"

namespace CustomEditor::NodeGraphs {

using NodePortCache = Utils::SerializableDictionary<std::string, std::vector<NodePort>>;

// Knows which ports the classes of nodes declare, and so lets saved nodes follow their class when that has
// changed.
namespace NodeCache {

// Adapts the ports to the node's class. Changed ports keep connections that still fit. Dynamic ports get the
// type of their list's elements.
void UpdatePorts(Node& node, NodePortDictionary& ports);

// The declared ports of all registered classes of nodes, by the name of the class.
NodePortCache BuildCache();
void CachePorts(const Tools::Type& nodeType, NodePortCache& cache);
// The type of a list's elements; any other type as it is.
const Tools::Type* GetValueType(const Tools::Type* valueType);

}  // namespace NodeCache

}  // namespace CustomEditor::NodeGraphs
