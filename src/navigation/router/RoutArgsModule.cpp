/*
 * Stores the argument values of all routes in one map and remembers which keys each route set, so
 * that removing a route erases just those.
 */
#include "navigation/router/RoutArgsModule.h"

namespace Emberfield::Services::Router {

void RoutArgsModule::AddArgData(const RoutKey& routKey, const std::vector<ArgData>& newArgs) {
  RemoveArgData(routKey);
  for (const ArgData& arg : newArgs) {
    routArgs[arg.Key] = arg.Data;
    routArgKeys[routKey].push_back(arg.Key);
  }
}

void RoutArgsModule::RemoveArgData(const RoutKey& routKey) {
  // Takes the key list out together with its entry, so a second removal finds an empty node and
  // does nothing.
  const auto removed = routArgKeys.extract(routKey);
  if (removed.empty()) return;
  for (const RoutArgKey& argKey : removed.mapped()) routArgs.erase(argKey);
}

void RoutArgsModule::Dispose() {
  routArgs.clear();
  routArgKeys.clear();
}

const std::any* RoutArgsModule::Find(const RoutArgKey& argKey) const {
  const auto found = routArgs.find(argKey);
  return found == routArgs.end() ? nullptr : &found->second;
}

}  // namespace Emberfield::Services::Router
