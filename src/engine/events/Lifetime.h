#pragma once

#include <cstddef>
#include <utility>

namespace Engine {

// Lets others see whether the owner of this member still lives. Callbacks that are kept name an owner and
// fall silent when its lifetime ends; references to scene objects look here before they are followed.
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
  // Outlives the lifetime that it watches.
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
    // Ended, but still there to be asked.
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

  // From now on nothing is called for the owner any more.
  void End() {
    if (Alive()) GetRecord().state = State::Ended;
  }
  // From now on it can't be reached either, though its memory may still be there.
  void Leave() {
    if (record) record->state = State::Gone;
  }

 private:
  Record& GetRecord() const {
    if (!record) record = new Record();
    return *record;
  }

  mutable Record* record = nullptr;  // made for the first watch
};

}  // namespace Engine
