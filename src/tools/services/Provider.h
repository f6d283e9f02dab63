#pragma once

#include "frame/Task.h"

namespace ToolsCollection {

// Something that provides others, without being a service itself.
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
