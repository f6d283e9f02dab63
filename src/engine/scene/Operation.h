#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "events/Event.h"
#include "scene/Component.h"
#include "scene/Ref.h"

namespace Engine {

// A member function that scenes and templates can name as the listener of an event. A constant in the
// component's .cpp registers it:
//
//   const Engine::Operation leave("Leave", &AlreadyRunning::Leave);
//
//   { "Button": { "clicked": ["Note:AlreadyRunning.Leave"] } }
template <class... Args>
class Operation {
 public:
  using Handler = std::function<void(Args...)>;

  template <class T>
  Operation(std::string name, void (T::*operation)(Args...))
      : name(std::move(name)), bind([operation](Component& component) -> Handler {
          T* target = dynamic_cast<T*>(&component);
          if (!target) return {};
          return [target, operation](Args... args) { (target->*operation)(std::forward<Args>(args)...); };
        }) {
    All().push_back(this);
  }
  Operation(const Operation&) = delete;
  Operation& operator=(const Operation&) = delete;

  // Empty if the component has no such operation.
  static Handler Of(Component& component, std::string_view name) {
    for (const Operation* operation : All()) {
      if (operation->name != name) continue;
      if (Handler handler = operation->bind(component)) return handler;
    }
    return {};
  }

 private:
  // Filled before main begins, and only read from then on.
  static std::vector<const Operation*>& All() {
    static std::vector<const Operation*> all;
    return all;
  }

  std::string name;
  std::function<Handler(Component&)> bind;
};

// A listener as documents name it: "PATH:COMPONENT.OPERATION".
struct NamedListener {
  Ref<Component> component;
  std::string operation;
};
void DescribeValue(Field& field, NamedListener& listener);

// Replaces the event's listeners. An operation without parameters fits every event.
template <class... Args>
void DescribeValue(Field& field, Event<Args...>& event) {
  if (!field.IsReading()) return;
  std::vector<NamedListener> listeners;
  DescribeValue(field, listeners);
  event.Clear();
  for (const auto& [component, operation] : listeners) {
    if (!component) continue;
    auto handler = Operation<Args...>::Of(*component, operation);
    if constexpr (sizeof...(Args) > 0) {
      auto plain = handler ? nullptr : Operation<>::Of(*component, operation);
      if (plain) handler = [plain](Args...) { plain(); };
    }
    if (!handler) {
      field.AddProblem("the component has no operation \"" + operation + "\" for this event");
    } else {
      event.Add(*component, std::move(handler));
    }
  }
}

}  // namespace Engine
