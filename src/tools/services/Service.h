#pragma once

#include "frame/Task.h"
#include "tools/services/ContextDebug.h"

namespace ToolsCollection {

template <class TConfig, class TState = void>
class Service;

// One of the program's services, made by an installer with its configuration. Its Init ends with
// `co_return co_await Inited();`, or NotInited().
template <class TConfig>
class Service<TConfig, void> {
 public:
  // `config` is null unless the installer names a TConfig.
  explicit Service(const TConfig* config) : config(config) {}
  virtual ~Service() = default;
  Service(const Service&) = delete;
  Service& operator=(const Service&) = delete;

  virtual Engine::Task<bool> Init() = 0;            // whether it can be used
  virtual Engine::Task<> PostInit() { co_return; }  // when all services are there
  virtual void Dispose() {}

 protected:
  virtual Engine::Task<bool> Inited() {
    ContextDebug::LogMsg(*this, "Inited");
    co_return inited = true;
  }
  virtual Engine::Task<bool> NotInited() {
    ContextDebug::LogMsg(*this, "Not Inited");
    co_return inited = false;
  }

  const TConfig* config;
  bool inited = false;
};

// The data of a service, kept apart from its functions.
template <class TConfig>
class ServiceState {
 public:
  explicit ServiceState(const TConfig* config) : config(config) {}
  virtual ~ServiceState() = default;
  virtual void Init() = 0;

 protected:
  const TConfig* config;
};

template <class TConfig, class TState>
class Service : public Service<TConfig> {
 public:
  explicit Service(const TConfig* config) : Service<TConfig>(config), state(config) {}

  Engine::Task<bool> Init() override {
    state.Init();
    co_return true;
  }

 protected:
  TState state;
};

}  // namespace ToolsCollection
