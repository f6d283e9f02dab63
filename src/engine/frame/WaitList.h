#pragma once

#include <coroutine>
#include <cstddef>

namespace Engine {

// The place of a waiting task in a WaitList. It is stored in the task and leaves the list when the task is
// destroyed, so no destroyed task is ever woken. Waiting allocates no memory.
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
  WaitNode* First() { return IsEmpty() ? nullptr : ends.next; }
  WaitNode* TakeFirst() {
    WaitNode* first = First();
    if (first) first->Unlink();
    return first;
  }
  // Wakes all tasks that wait now, in their order. A task that waits again is only woken by the next call.
  void WakeAll() {
    WaitList woken;
    woken.TakeOver(*this);
    while (WaitNode* node = woken.TakeFirst()) node->task.resume();
  }
  // Moves all nodes of `other` to the end.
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

  WaitNode ends;  // before the first node and behind the last
};

}  // namespace Engine
