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

// Changed ports keep the connections that still fit; dynamic ports follow the list for whose elements they
// stand.
void UpdatePorts(Node& node, NodePortDictionary& ports);

// The ports of all classes that have entered themselves, by the name of the class.
NodePortCache BuildCache();
void CachePorts(const Tools::Type& nodeType, NodePortCache& cache);
// Of a list what is in it, of all else the type itself.
const Tools::Type* GetValueType(const Tools::Type* valueType);

}  // namespace NodeCache

}  // namespace CustomEditor::NodeGraphs
