#pragma once

#include <memory>

#include "tools/services/ServiceLocator.h"

namespace ToolsCollection {

// A service that is looked for when it is needed, until it is there.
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
