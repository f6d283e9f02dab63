#pragma once

#include <any>
#include <unordered_map>
#include <vector>

#include "navigation/router/RouterKeys.h"

namespace Emberfield::Services::Router {

struct ArgData {
  RoutArgKey Key;
  std::any Data;
};

// Keeps the arguments of routes for all screens, until GoBack or Close closes the route. Two routes with the
// same argument share its value until one of them closes.
class RoutArgsModule {
 public:
  // Replaces the arguments that the route had before.
  void AddArgData(const RoutKey& routKey, const std::vector<ArgData>& routArgs);
  void RemoveArgData(const RoutKey& routKey);
  void Dispose();
  const std::any* Find(const RoutArgKey& argKey) const;

 private:
  std::unordered_map<RoutArgKey, std::any> routArgs;
  std::unordered_map<RoutKey, std::vector<RoutArgKey>> routArgKeys;
};

}  // namespace Emberfield::Services::Router
