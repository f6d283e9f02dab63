#pragma once

#include <memory>

#include "tools/services/ServiceLocator.h"

namespace ToolsCollection {

// A service that is looked up at each use until it is found.
template <class T>
class LazyInject {
 public:
  const std::shared_ptr<T>& Value() {
    if (!value) value = ServiceLocator::Get<T>();
    return value;
  }

 private:
  std::shared_ptr<T> value;
};

}  // namespace ToolsCollection
