#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "application/Options.h"

namespace Engine {

class Log;

// One run of the program. It holds its services: objects that exist once, such as the clock, the scenes and
// the input. They end with the application, so each test starts afresh.
class Application {
 public:
  explicit Application(Options options = {});
  ~Application();
  Application(const Application&) = delete;
  Application& operator=(const Application&) = delete;

  // The application that runs now; throws if there is none.
  static Application& Current();
  static bool Exists();

  const Options& GetOptions() const { return options; }

  // The service T, made by the first call. Services are destroyed in the opposite order.
  template <class T>
  T& Get() {
    const std::size_t number = NumberOf<T>();
    if (number >= services.size() || !services[number]) {
      Keep(number, new T(), [](void* service) { delete static_cast<T*>(service); });
    }
    return *static_cast<T*>(services[number]);
  }

  // Whether the service T exists. While services are destroyed, Get can't make new ones.
  template <class T>
  bool Has() const {
    const std::size_t number = NumberOf<T>();
    return number < services.size() && services[number];
  }

  // Calls `last` before any service is destroyed. The last function added runs first.
  void BeforeEnd(std::function<void()> last) { beforeEnd.push_back(std::move(last)); }
  // Calls `next` when all services are destroyed and have saved their data. A later `next` replaces it.
  void AfterEnd(std::function<void()> next) { afterEnd = std::move(next); }

 private:
  struct Made {
    std::size_t number;
    void (*destroy)(void*);
  };

  template <class T>
  static std::size_t NumberOf() {
    static const std::size_t number = NextNumber();
    return number;
  }
  static std::size_t NextNumber();
  void Keep(std::size_t number, void* service, void (*destroy)(void*));

  Options options;
  std::unique_ptr<Log> log;
  std::vector<void*> services;  // by NumberOf<T>()
  std::vector<Made> order;
  std::vector<std::function<void()>> beforeEnd;
  std::function<void()> afterEnd;
  bool ending = false;
};

// The log exists as long as the application. It is the only service that every thread may use.
template <>
Log& Application::Get<Log>();

// Short for Application::Current().Get<T>(): The<Clock>().Time().
template <class T>
T& The() {
  return Application::Current().Get<T>();
}

}  // namespace Engine
