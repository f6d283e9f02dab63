#pragma once

#include <cstddef>
#include <utility>

namespace Engine {

// A member that lets others see whether its owner still lives. Events and timers stop calling the owner's
// callbacks when its lifetime ends, and references to scene objects then read as empty.
//
//   class Shop {
//    public:
//     Engine::Lifetime lifetime;  // now event.Add(shop, ...), Bound(shop, ...) and After(shop, ...) work
//   };
class Lifetime {
  enum class State { Alive, Ended, Gone };
  struct Record {
    std::size_t watches = 0;
    State state = State::Alive;
    bool owned = true;
  };

 public:
  // May outlive the owner that it watches.
  class Watch {
   public:
    Watch() = default;
    Watch(const Watch& other) : record(other.record) {
      if (record) ++record->watches;
    }
    Watch(Watch&& other) noexcept : record(std::exchange(other.record, nullptr)) {}
    Watch& operator=(Watch other) noexcept {
      std::swap(record, other.record);
      return *this;
    }
    ~Watch() {
      if (record && --record->watches == 0 && !record->owned) delete record;
    }

    bool Alive() const { return record && record->state == State::Alive; }
    // Whether the owner can still be used, even if its lifetime has ended.
    bool Reachable() const { return record && record->state != State::Gone; }
    bool SameAs(const Watch& other) const { return record == other.record; }

   private:
    friend class Lifetime;
    explicit Watch(Record* record) : record(record) { ++record->watches; }

    Record* record = nullptr;
  };

  Lifetime() = default;
  // A copied or moved owner is a new one: nobody watches it yet.
  Lifetime(const Lifetime&) {}
  Lifetime& operator=(const Lifetime&) { return *this; }
  ~Lifetime() {
    Leave();
    if (!record) return;
    record->owned = false;
    if (record->watches == 0) delete record;
  }

  Watch GetWatch() const { return Watch(&GetRecord()); }
  bool Alive() const { return !record || record->state == State::Alive; }

  // From now on, the owner's callbacks aren't called any more.
  void End() {
    if (Alive()) GetRecord().state = State::Ended;
  }
  // From now on, following a Ref to the owner throws, even if its memory is still there.
  void Leave() {
    if (record) record->state = State::Gone;
  }

 private:
  Record& GetRecord() const {
    if (!record) record = new Record();
    return *record;
  }

  mutable Record* record = nullptr;  // made when it is first needed
};

}  // namespace Engine
