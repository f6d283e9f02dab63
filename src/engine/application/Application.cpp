#include "application/Application.h"

#include <stdexcept>
#include <utility>

#include "application/Log.h"

namespace Engine {
namespace {

Application* current = nullptr;

}  // namespace

Application::Application(Options options) : options(std::move(options)), log(std::make_unique<Log>()) {
  if (current) throw std::logic_error("An application runs already");
  current = this;
}

Application::~Application() {
  while (!beforeEnd.empty()) {
    const auto last = std::move(beforeEnd.back());
    beforeEnd.pop_back();
    Guarded("end of the application", last);
  }
  ending = true;
  while (!order.empty()) {
    const Made last = order.back();
    order.pop_back();
    last.destroy(services[last.number]);
    services[last.number] = nullptr;
  }
  current = nullptr;
  if (afterEnd) Guarded("end of the application", afterEnd);
}

Application& Application::Current() {
  if (!current) throw std::logic_error("No application runs");
  return *current;
}

template <>
Log& Application::Get<Log>() {
  return *log;
}

bool Application::Exists() {
  return current != nullptr;
}

std::size_t Application::NextNumber() {
  static std::size_t next = 0;
  return next++;
}

void Application::Keep(std::size_t number, void* service, void (*destroy)(void*)) {
  if (ending) {
    destroy(service);
    throw std::logic_error("The application ends: nothing new is made any more");
  }
  if (number >= services.size()) services.resize(number + 1);
  services[number] = service;
  order.push_back({number, destroy});
}

}  // namespace Engine
