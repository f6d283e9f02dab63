#pragma once

#include <coroutine>
#include <cstddef>

namespace Engine {

// A task that waits for something. It lives in that task and leaves its list by itself when the task goes
// away, so nobody ever wakes what is no longer there. Waiting allocates nothing.
class WaitNode {
 public:
  WaitNode() = default;
  WaitNode(const WaitNode&) = delete;
  WaitNode& operator=(const WaitNode&) = delete;
  ~WaitNode() { Unlink(); }

  std::coroutine_handle<> task;

  bool IsLinked() const { return next != this; }
  void Unlink() {
    previous->next = next;
    next->previous = previous;
    previous = next = this;
  }

 private:
  friend class WaitList;
  WaitNode* previous = this;
  WaitNode* next = this;
};

class WaitList {
 public:
  ~WaitList() {
    while (TakeFirst()) {
    }
  }

  bool IsEmpty() const { return !ends.IsLinked(); }
  void Add(WaitNode& node) { AddBefore(ends, node); }
  // None if it is empty.
  WaitNode* First() { return IsEmpty() ? nullptr : ends.next; }
  WaitNode* TakeFirst() {
    WaitNode* first = First();
    if (first) first->Unlink();
    return first;
  }
  // Wakes everyone who waits now, in their order. Who waits again meanwhile waits for the next time.
  void WakeAll() {
    WaitList woken;
    woken.TakeOver(*this);
    while (WaitNode* node = woken.TakeFirst()) node->task.resume();
  }
  // Appends all of the other list.
  void TakeOver(WaitList& other) {
    while (WaitNode* node = other.TakeFirst()) Add(*node);
  }

 private:
  static void AddBefore(WaitNode& place, WaitNode& node) {
    node.previous = place.previous;
    node.next = &place;
    place.previous->next = &node;
    place.previous = &node;
  }

  WaitNode ends;  // before the first and behind the last
};

}  // namespace Engine
