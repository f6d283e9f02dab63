#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "application/Log.h"
#include "events/Lifetime.h"

namespace Engine {

// One handler's place in an event. Remove() works at any time, also after the event has gone.
class Subscription {
 public:
  struct Entry {
    bool removed = false;
  };

  Subscription() = default;
  explicit Subscription(std::weak_ptr<Entry> entry) : entry(std::move(entry)) {}

  void Remove() {
    if (auto held = entry.lock()) held->removed = true;
    entry.reset();
  }
  bool IsActive() const {
    const auto held = entry.lock();
    return held && !held->removed;
  }

 private:
  std::weak_ptr<Entry> entry;
};

// Something that happens and that others want to hear of. Handlers run at once, in the order in which they
// were added; one added during a raise runs from the next raise on, a removed one never again. Each handler
// is a boundary: its error is logged and the next one runs. The event itself may be destroyed by a handler.
//
//   tower.LevelChanged.Add(*this, [this](int level) { ShowLevel(level); });
template <class... Args>
class Event {
 public:
  using Handler = std::function<void(Args...)>;

  Event() = default;
  // Handlers belong to the event they were added to.
  Event(const Event&) {}
  Event& operator=(const Event&) { return *this; }

  // The handler is heard until the owner's lifetime ends.
  template <class Owner, class Callable>
  Subscription Add(const Owner& owner, Callable handler) {
    return AddEntry(owner.lifetime.GetWatch(), Handler(std::move(handler)));
  }
  template <class Owner, class Base>
  Subscription Add(Owner& owner, void (Base::*handler)(Args...)) {
    return AddEntry(owner.lifetime.GetWatch(),
                    [&owner, handler](Args... args) { (owner.*handler)(std::forward<Args>(args)...); });
  }

  // Takes away everything that was added in this owner's name.
  template <class Owner>
  void Remove(const Owner& owner) {
    if (!list) return;
    const auto watch = owner.lifetime.GetWatch();
    for (auto& entry : list->entries) {
      if (entry->owner.SameAs(watch)) entry->removed = true;
    }
  }
  void Clear() {
    if (!list) return;
    for (auto& entry : list->entries) entry->removed = true;
  }

  void Raise(Args... args) const {
    if (!list) return;
    const std::shared_ptr<List> held = list;  // a handler may destroy this event
    const std::size_t count = held->entries.size();
    ++held->raises;
    for (std::size_t i = 0; i < count; ++i) {
      Entry& entry = *held->entries[i];
      if (!entry.IsHeard()) continue;
      try {
        entry.handler(args...);
      } catch (...) {
        Log::CaughtError("event handler");
      }
    }
    if (--held->raises == 0) held->DropSilent();
  }

  bool HasHandlers() const {
    if (!list) return false;
    for (const auto& entry : list->entries) {
      if (entry->IsHeard()) return true;
    }
    return false;
  }

 private:
  struct Entry : Subscription::Entry {
    Lifetime::Watch owner;
    Handler handler;
    bool IsHeard() const { return !removed && owner.Alive(); }
  };
  struct List {
    std::vector<std::shared_ptr<Entry>> entries;
    int raises = 0;

    void DropSilent() {
      std::erase_if(entries, [](const auto& entry) { return !entry->IsHeard(); });
    }
  };

  Subscription AddEntry(Lifetime::Watch owner, Handler handler) {
    if (!list) list = std::make_shared<List>();
    if (list->raises == 0) list->DropSilent();
    auto entry = std::make_shared<Entry>();
    entry->owner = std::move(owner);
    entry->handler = std::move(handler);
    list->entries.push_back(entry);
    return Subscription(entry);
  }

  std::shared_ptr<List> list;  // made for the first handler
};

}  // namespace Engine
