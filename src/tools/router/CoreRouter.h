#pragma once

namespace ToolsCollection::Router {

class IRouterService;

// The router in the ServiceLocator's "core" root, for view models, their factories and cells. Throws if there
// is none.
IRouterService& CoreRouter();

}  // namespace ToolsCollection::Router
