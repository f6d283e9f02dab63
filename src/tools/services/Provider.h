#pragma once

#include "frame/Task.h"

namespace ToolsCollection {

// For parts that provide something, such as configurations, but are no services.
class Provider {
 public:
  Provider() = default;
  virtual ~Provider() = default;
  Provider(const Provider&) = delete;
  Provider& operator=(const Provider&) = delete;

  virtual Engine::Task<bool> Init() = 0;
  virtual Engine::Task<> PostInit() { co_return; }
  virtual void Dispose() {}
};

}  // namespace ToolsCollection
