#pragma once

#include <any>
#include <unordered_map>
#include <vector>

#include "navigation/router/RouterKeys.h"

namespace Emberfield::Services::Router {

// Something that a route is to know when it is opened.
struct ArgData {
  RoutArgKey Key;
  std::any Data;
};

// Keeps what routes were opened with, as long as they are open. Every screen may read all of it: two routes
// with the same argument share it.
class RoutArgsModule {
 public:
  // In place of what the route had before.
  void AddArgData(const RoutKey& routKey, const std::vector<ArgData>& routArgs);
  void RemoveArgData(const RoutKey& routKey);
  void Dispose();  // forgets all
  const std::any* Find(const RoutArgKey& argKey) const;

 private:
  std::unordered_map<RoutArgKey, std::any> routArgs;
  std::unordered_map<RoutKey, std::vector<RoutArgKey>> routArgKeys;
};

}  // namespace Emberfield::Services::Router
