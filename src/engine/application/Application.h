#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "application/Options.h"

namespace Engine {

class Log;

// One run of the program. It holds everything that is needed from anywhere and exists once: the clock, the
// scenes, the input, the game's own registries. Nothing of that outlives it, so each test starts afresh.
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

  // The one T of this run, made when it is first asked for. They end in the opposite order.
  template <class T>
  T& Get() {
    const std::size_t number = NumberOf<T>();
    if (number >= services.size() || !services[number]) {
      Keep(number, new T(), [](void* service) { delete static_cast<T*>(service); });
    }
    return *static_cast<T*>(services[number]);
  }

  // Whether a T exists: for code that runs while the application ends.
  template <class T>
  bool Has() const {
    const std::size_t number = NumberOf<T>();
    return number < services.size() && services[number];
  }

  // Runs before the first of them ends, while all can still be reached; the last one given runs first.
  void BeforeEnd(std::function<void()> last) { beforeEnd.push_back(std::move(last)); }
  // Runs when all of them have ended and what they had to write is written.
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
  std::vector<void*> services;  // by the number of their type
  std::vector<Made> order;
  std::vector<std::function<void()>> beforeEnd;
  std::function<void()> afterEnd;
  bool ending = false;
};

// The log is there from the first moment to the last, and the only service that every thread may use.
template <>
Log& Application::Get<Log>();

// The short way to what exists once: The<Clock>().Now().
template <class T>
T& The() {
  return Application::Current().Get<T>();
}

}  // namespace Engine
